/*
 * Builds the markup of a page that tries out the shared page scripts: tabs, tooltips, form fields,
 * switches and loaders. The main function joins fixed pieces with switches drawn from the club's
 * data, and two further functions give the contents of the tabs that load later. The pieces use
 * functions that are not defined here, such as getPeople and showErrorModal, so the script file
 * has to come before them in the page. Most of the samples talk to the scripts through events on
 * the document, sent by a small helper called fire.
 */
import { Club } from '../club';
import { text } from '../page';
import { FILES } from './site';

export const ADDRESS = '/local/admin/scripts';

/**
 * The panes for teams and accounts start out empty, and their links name the address to load them
 * from. The script at the end calls getTimezoneName while the page is being parsed, so that
 * function must exist by then.
 */
const TABS = `<article>
  <ul class="nav-tabs ajax-tabs">
    <li class="active"><a data-toggle="tab" href="#about">About</a></li>
    <li><a data-toggle="tab" href="#teams" data-href="${ADDRESS}/teams">Teams</a></li>
    <li><a data-toggle="tab" href="#accounts" data-href="${ADDRESS}/accounts">Accounts</a></li>
  </ul>
  <div class="tab-pane active" id="about">
    <p>The other tabs load when they are shown. Your time zone seems to be <b id="zone"></b>.</p>
    <button class="show-tooltip" title="Words on hover and focus">Tooltip</button>
    <button class="show-popover" title="Popover" data-content="Words on a click">Popover</button>
    <button onclick="showErrorModal()">Error dialog</button>
  </div>
  <div class="tab-pane" id="teams"></div>
  <div class="tab-pane" id="accounts"></div>
  <dialog id="error-modal" aria-label="Error">
    <form method="dialog"><p>Something went wrong.</p><button>Close</button></form>
  </dialog>
  <script>document.getElementById('zone').textContent = getTimezoneName();</script>
</article>`;

/**
 * Returning false from the submit handler keeps the browser from leaving the page. The typed text
 * goes through getPeople instead, and if that finds nobody, the joined list is empty and the
 * sentence about addresses takes its place.
 */
const FORM = `<article>
  <h2>Fields</h2>
  <form onsubmit="invite(this.elements.addresses.value); return false">
    <p>
      <button type="button" onclick="writeRegionOption({ BC: 'British Columbia', ON: 'Ontario' }, 'ON')">Canada</button>
      <button type="button" onclick="writeRegionOption({ NY: 'New York', VT: 'Vermont' })">United States</button>
    </p>
    <div hidden><p><label>Region <select class="region-selector"></select></label></p></div>
    <p><label>Web site <input type="url" /></label></p>
    <p>
      <label>
        Addresses
        <input name="addresses" class="hidden-tip" hidden-tip="Separate them with commas." target-tip-selector="#tip" />
      </label>
    </p>
    <p id="tip">Who should be <b>invited</b>?</p>
    <button>Read addresses</button>
    <div id="warning-addresses" role="status" hidden><ul></ul></div>
  </form>
  <script>
    function invite(typed) {
      const people = getPeople(typed).map(({ name, email }) => name + ' <' + email + '>');
      showWarning('addresses', people.join(', ') || 'No address is well formed.');
    }
  </script>
</article>`;

/**
 * The button names notify before the script below defines it. That works because the handler looks
 * the name up on the click, when the page has long been read. The id 'sample' in the events
 * belongs to the paragraph loader_sample.
 */
const LOADERS = `<article>
  <h2>Loaders</h2>
  <button onclick="fire('brallo_widget_loader_show', { id: 'sample' })">Show loader</button>
  <button onclick="fire('brallo_widget_loader_hide', { id: 'sample' })">Hide loader</button>
  <button onclick="fire('brallo_widget_loader_load', { id: 'sample', callback: notify })">Load notification</button>
  <p id="loader_sample" hidden>Loading...</p>
  <div id="next-event-notification" data-url="${ADDRESS}/notification"></div>
  <script>const notify = () => fire('kestrune_team_event_show_getnotification', { event_id: 42 });</script>
</article>`;

/**
 * Draws a widget's switches as checkboxes, with those checked that the club lists for this widget.
 * With 'reminders' stored for 'subscription', Reminders is on and News is off. A widget without an
 * entry in the map has them all off. The keys of the labels become the field names, so they must
 * be the names that are stored.
 */
function widget({ switchedOn }: Club, name: string, labels: Record<string, string>): string {
  const switches = Object.entries(labels).map(([field, label]) => {
    const checked = switchedOn.get(name)?.includes(field) ? 'checked' : '';
    return `<label><input type="checkbox" class="iphone-style" name="${field}" ${checked} /> ${label}</label>`;
  });
  return `<div class="${name}-widget">
    <form class="switches" method="post" action="${ADDRESS}/widgets/${name}">${switches.join('')}</form>
  </div>`;
}

/**
 * Inline scripts run where they stand, which fixes the order: first the script file, then fire,
 * then the pieces that use them. The init events come after both widgets, so their forms are
 * already in the document. The counter works although an output's value is a string, because ++
 * turns '0' into a number first.
 */
export const sampleMarkup = (club: Club): string => `
  <link rel="stylesheet" href="${FILES}/page-scripts.css" />
  <style>
    .switches label { display: flex; align-items: center; gap: 12px; margin-top: 8px; }
    table { width: 100%; text-align: start; }
    th { text-align: inherit; }
    select { font: inherit; }
  </style>
  <script src="${FILES}/page-scripts.js"></script>
  <script>const fire = (name, detail) => document.dispatchEvent(new CustomEvent(name, { detail }));</script>
  ${TABS}
  ${FORM}
  <article>
    <h2>Switches</h2>
    ${widget(club, 'subscription', { reminders: 'Reminders', news: 'News', texts: 'Text messages (always refused)' })}
    ${widget(club, 'position-assistant', { assistant: 'Position assistant' })}
    <p>Answers so far: <output id="answers">0</output></p>
    <script>
      const callback = () => document.getElementById('answers').value++;
      fire('kestrune.widget.subscription.init', { callback });
      fire('kestrune.widget.positionassistant.init', { callback });
    </script>
  </article>
  ${LOADERS}`;

export function teamsPane({ teams }: Club): string {
  // The amounts are samples on which sorting by text and by number differ: as text $12,000.00
  // comes before $80.25, as a number after it.
  const fees = ['$950.00', '$1,234.50', '$80.25', '$12,000.00'];
  const rows = teams
    .slice(0, fees.length)
    .map(({ team }, place) => `<tr><td>${text(team.name)}</td><td>${fees[place]}</td></tr>`);
  return `<table>
    <thead>
      <tr>
        <th data-sort-type="string"><button>Team</button></th>
        <th data-sort-type="prettynumbers"><button class="qz-tooltip" title="Collected this season">Fees</button></th>
      </tr>
    </thead>
    <tbody>${rows.join('')}</tbody>
  </table>`;
}

/**
 * Lists the people who are not activated yet, each with a link that carries their id, or one
 * sentence if there are none.
 */
export function accountsPane({ people }: Club): string {
  const lines = people
    .filter(({ is_activated }) => !is_activated)
    .map(
      ({ id, name }) => `<p class="status">
        ${text(name)}: <a class="verify-user" href="${ADDRESS}/verify/${id}">Verify</a>
        <span class="success" hidden>Verified</span>
      </p>`,
    );
  // The script counts the links in the whole document, so it has to run after the pane was
  // inserted. Scripts set through innerHTML don't run, so whatever loads this pane must insert it
  // in another way for the count to appear.
  return `<div>${lines.join('') || 'Everybody is verified.'}</div>
    <p id="unverified-count"></p>
    <script>
      document.getElementById('unverified-count').textContent =
        'Waiting when this was loaded: ' + document.querySelectorAll('.verify-user').length;
    </script>`;
}
