/*
 * Supplies the shelf with the media of one activity and category, divided by filter. The base
 * class provides the activity and the parameters, and calls for the items of a filter go to the
 * library's repository.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, of } from 'rxjs';
import { readList } from '../../core/loading/read';
import { visitStore } from '../../core/navigation/visit-store';
import { TrainoraMediaItem } from '../library-item';
import { filterName, getFiltersByCategory } from '../media/media-categories';
import { TrainoraLibraryRepository } from '../trainora-library-repository';
import { UserTrainoraRepository } from '../user-trainora-repository';
import { Shelf } from './shelf';

@Injectable()
export class MediaShelf extends Shelf {
  private readonly library = inject(TrainoraLibraryRepository);
  /**
   * Must stay above defaultRecord, whose initializer uses it at once.
   */
  private readonly category: string = this.params()['category'];

  readonly kind = 'mediaItem';
  readonly param = 'filter';
  readonly listState = 'mediaLibrary.mediaItems';
  readonly texts = { what: 'The videos', picker: 'Open Filter', question: 'What are you interested in?' };
  /**
   * The filters are known without a request; wrapping them gives them the same form as a loaded
   * list.
   */
  readonly sections = readList(() => of(getFiltersByCategory(this.activity, this.category)));
  readonly nameOf = filterName;
  protected readonly defaultRecord = inject(UserTrainoraRepository).defaultMediaFilter(this.activity, this.category);

  protected itemsOf(filter: string): Observable<TrainoraMediaItem[]> {
    return this.library.getMediaForActivity(this.activity, this.category, filter);
  }
}

/**
 * The lists, menus and links inject Shelf, so the store is offered under that token.
 */
export const mediaShelf = { ...visitStore(MediaShelf), token: Shelf };
