/*
 * Offers a survey to one example person and plays the outside service that hosts its form. The
 * signed-in routes describe the current survey and whether to show it, while the pages let a
 * tester begin a new survey or fill in the form. Both sides share club.survey, so a survey begun
 * on the page is the one the client is told of next.
 */
import type { Survey, SurveyStatus } from '../../src/app/promotions/survey/survey-repository';
import { Club } from '../club';
import { accountFor } from '../identity/new-person';
import { ownRecord } from '../identity/own-records';
import { page, text } from '../page';
import { Service } from '../service';

export const SURVEY_PAGE = '/local/survey';
const FORM = `${SURVEY_PAGE}/form`;
const RESPONDENT = 'quinn@example.com';

/** The only one who is offered the survey, so that it is in nobody else's way. */
export function addRespondent({ people }: Club): void {
  people.push(accountFor(26, 'Quinn Marchetti', RESPONDENT));
}

export function surveyRoutes(service: Service): void {
  // The form's address is built from the request's own protocol and host, so it leads back to the
  // server that the client reached.
  service.signedIn('GET', '/api/v1/surveys/current', ({ club, request }): Survey => ({
    ...club.survey,
    title: 'How is your season going?',
    description: 'Two questions, one minute. Your answers help us choose what to build next.',
    url: `${request.protocol}://${request.host}${FORM}`,
  }));

  // Only the respondent's status starts with should_show_survey on. A status that carries
  // closed_at turns it off.
  ownRecord<SurveyStatus>(
    service,
    '/api/v1/identity/self/survey-statuses/:survey',
    ({ person }) => ({ should_show_survey: person.email === RESPONDENT }),
    (status) => ({ ...status, should_show_survey: !status.closed_at }),
  );
}

/** Stands in for the form service, and lets a new survey of either kind begin. */
export function surveyPages({ app, club }: Service): void {
  app.get<{ Querystring: { begin?: string } }>(SURVEY_PAGE, ({ query }, reply) => {
    if (query.begin) {
      // A new id sets the survey apart from the one before, whose status is kept under its own id.
      // Any value of begin other than "inside" means outside.
      club.survey = { id: club.nextId(), is_embeddable: query.begin === 'inside' };
      // The redirect drops the query, so reloading the page doesn't begin yet another survey.
      return reply.redirect(SURVEY_PAGE);
    }
    const content = `
      <p>It is offered to ${RESPONDENT} until they close it.</p>
      <p>Its form opens ${club.survey.is_embeddable ? 'inside' : 'outside'} the application.</p>
      <p>Begin a new one that <a href="?begin=inside">opens inside</a> or <a href="?begin=outside">opens outside</a>.</p>`;
    return reply.type('text/html').send(page('The survey', content));
  });

  // The form names no action or method, so the browser sends it back to this address as a query,
  // and a filled "liked" brings up the thanks.
  app.get<{ Querystring: { liked?: string } }>(FORM, ({ query: { liked } }, reply) => {
    const thanks = page('Thank you!', `<p>You like: ${text(String(liked))}</p>`);
    const form = `<form>
      <p><label>What do you like best? <input name="liked" required /></label></p>
      <p><label>What do you miss? <input name="missed" /></label></p>
      <button>Send answers</button>
    </form>`;
    return reply.type('text/html').send(liked ? thanks : page('Your season', form));
  });
}
