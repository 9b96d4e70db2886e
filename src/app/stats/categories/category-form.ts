/*
 * Defines the form shared by the editors of team and player categories, and turns its values into
 * what is sent for a new category and what is reported to analytics.
 */
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Properties } from '../../core/analytics/analytics';
import { filled } from '../../core/fields/filled';
import { StatCategory } from '../team-stat-repository';

/**
 * The form stores the number; the name is what the user sees.
 */
export const statCategoryTypes = [
  { name: 'Total', value: 0 },
  { name: 'Average', value: 1 },
] as const;

/** The words in which the team's and the players' categories differ. */
export interface CategoryWording {
  name: string;
  required: Record<'name' | 'abbreviation' | 'type', string>;
}

/**
 * Builds new controls on each call, so the form for adding and the rows never share values. After
 * a reset without values the type is 0 again and the texts are empty, while list_order is null.
 */
export const categoryForm = () =>
  new FormGroup({
    name: new FormControl('', { nonNullable: true, validators: filled }),
    abbreviation: new FormControl('', { nonNullable: true, validators: filled }),
    type: new FormControl<StatCategory['type']>(0, { nonNullable: true, validators: Validators.required }),
    list_order: new FormControl<StatCategory['list_order']>(null),
    positions: new FormControl<string[]>([], { nonNullable: true }),
  });

export type CategoryForm = ReturnType<typeof categoryForm>;
/**
 * Unlike form.value, getRawValue includes disabled controls, so no key is optional here.
 */
type CategoryValues = ReturnType<CategoryForm['getRawValue']>;

/** What is sent for any new category. The service gives it its place in the order. */
export const newCategory = ({ name, abbreviation, type }: CategoryValues): Omit<StatCategory, 'id'> => ({
  name: name.trim(),
  abbreviation: abbreviation.trim(),
  type,
});

export const categoryProperties = (category: StatCategory): Properties => ({
  'statCategory id': category.id,
  'statCategory name': category.name,
  'statCategory type': category.type,
  'statCategory order': category.list_order,
  'statCategory abbreviation': category.abbreviation,
});
