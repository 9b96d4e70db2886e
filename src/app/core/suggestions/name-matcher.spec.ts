/*
 * Pins down the stages of the matcher and the order within them. For 'hock' the scores fall with
 * the position: 1 for 'Hockey', 1 - 4/10 for 'Ice Hockey' and 1 - 5/11 for 'Ball Hockey'.
 */
import { NameMatcher } from './name-matcher';

describe('NameMatcher', () => {
  const sports = new NameMatcher(['Ball Hockey', 'Ice Hockey', 'ICE HOCKEY', 'Hockey', 'Cricket', 'Rugby']);

  it.each([
    ['ice hockey', ['Ice Hockey'], 'the very name, whatever its case'],
    ['hock', ['Hockey', 'Ice Hockey', 'Ball Hockey'], 'names that contain it, earliest first'],
    ['', ['Ball Hockey', 'Ice Hockey', 'Hockey', 'Cricket', 'Rugby'], 'all for no text, each once'],
    ['hokey', ['Hockey', 'Ice Hockey', 'Ball Hockey'], 'similar names, the most similar first'],
    ['rgby', ['Rugby'], 'similar names that share no three letters in a row but two'],
    ['chess', [], 'nothing for a stranger'],
  ])('gives for "%s" %o: %s', (text, names) => expect(sports.matches(text)).toEqual(names));
});
