/**
 * Describes the ads and holds the list from which PromotedContentRepository picks. PromotedContent
 * shows the short text on its card and hands the same object to the modal, which shows the long
 * one. The repository compares ads by identity, so they should be passed on and not copied. The
 * order matters to its spec, which names the ads by index: 0 and 2 suit everybody, 1 only Canada.
 */
export interface PromotedContentAd {
  /** No two ads have the same. */
  title: string;
  /**
   * Shown on the card, under the title.
   */
  short_copy: string;
  /**
   * Shown in the modal in place of the short text.
   */
  copy: string;
  /** Files of the theme's folder "promoted_content": a picture twice as wide as high, and a square. */
  image: string;
  /**
   * Drawn over the picture's lower right corner, on a white ground.
   */
  logo: string;
  /**
   * The modal shows a link only if both this and the address are set; "The First Skates Fund" has
   * neither and gets none.
   */
  link_copy?: string;
  link_url?: string;
  /** Countries as teams name them. Without the list, the ad is for everybody. */
  country_restrictions?: string[];
}

/** Samples: these sponsors don't exist. */
export const PromotedContentAds: readonly PromotedContentAd[] = [
  {
    title: 'Floodlight Fridays',
    short_copy:
      'Larkwave TV brings its cameras to the small grounds where everybody began. Twelve towns, twelve derbies, ' +
      'and the volunteers who keep the lights on.',
    copy:
      'Every Friday this autumn, Larkwave TV parks its trucks beside a neighbourhood pitch and covers the local ' +
      'derby like a cup final: eight cameras, slow motion, and a commentator who has learnt every nickname.',
    image: 'floodlight-fridays.png',
    logo: 'larkwave.png',
    link_copy: 'Watch the trailer',
    link_url: 'https://larkwave.example.com/videos/floodlight-fridays',
  },
  {
    title: 'Frostfizz Summit Dash',
    short_copy:
      'Four racers, one frozen slope and no brakes. The fastest weekend of the winter returns to the Laurentians, ' +
      'and amateurs get their own heat.',
    copy:
      'Six hundred metres of banked ice, from the summit hut to the village square. Frostfizz invites anyone with ' +
      'a helmet and steady knees to the Saturday heats; the sixteen fastest race under the lanterns on Sunday.',
    image: 'summit-dash.png',
    logo: 'frostfizz.png',
    link_copy: 'See the course',
    link_url: 'https://frostfizz.example.com/summit-dash',
    country_restrictions: ['Canada'],
  },
  {
    title: 'The First Skates Fund',
    short_copy:
      'Alderbrook Bank lends skates, sticks and helmets to children who want to try a winter on the ice. ' +
      'Outgrown yours? Any branch will pass them on.',
    copy:
      'No child should miss hockey for the price of a pair of skates. Alderbrook Bank collects outgrown gear at ' +
      'its branches, has it cleaned and sharpened, and lends it to community clubs for as long as it fits.',
    image: 'first-skates.png',
    logo: 'alderbrook.png',
  },
];
