import { ParamDeclaration, ParamType, equals } from '@uirouter/angular';

/** Holds a record that one page hands to the next. A text in its place, which any link can bring, counts as none. */
export const recordParam: ParamDeclaration = {
  value: null,
  type: new ParamType({ is: (value) => typeof value === 'object', decode: () => null, encode: String, equals }),
};
