// Rules for ESLint: which folder may import from which, and which parts of the framework only one place may use.
import { existsSync, readFileSync } from 'node:fs';
import { dirname, relative, resolve, sep } from 'node:path';

const APP = resolve(import.meta.dirname, '../src/app');

/** The folders of `core`, and then those of the application, from the ground up: each may use those before it. */
const FLOORS = [
  'core/text',
  'core/settings',
  'core/storage',
  'core/events',
  'core/encoding',
  'core/layout',
  'core/icons',
  'core/carousel',
  'core/failures',
  'core/toasts',
  'core/pipeline',
  'core/navigation',
  'core/links',
  'core/crashes',
  'core/analytics',
  'core/dialogs',
  'core/popover',
  'core/fields',
  'core/dates',
  'core/pictures',
  'core/saving',
  'core/requests',
  'core/telling',
  'core/tasks',
  'core/loading',
  'core/adding',
  'core/saved-fields',
  'core/suggestions',
  'core/places',
  'core/sports',
  'core/tables',
  'identity',
  'team',
  'discovery',
  'stats',
  'roster',
  'attendance',
  'duties',
  'chat',
  'library',
  'payments',
  'promotions',
  'schedule',
  'leagues',
  'dashboard',
  'registration',
  'user',
  'shell',
  'phone',
  'admin',
];

/**
 * Gathers what the rules ask about a file: its name below src/app with forward slashes, its text,
 * and its folder as FLOORS spells it. core/dates/durations.ts gives core/dates, team/states.ts
 * gives team, and a file directly in src/app gives none. A path without a file gets an empty text
 * instead of an error.
 */
function describe(path) {
  const name = relative(APP, path).replaceAll(sep, '/');
  const text = existsSync(path) ? readFileSync(path, 'utf8') : '';
  return { name, text, folder: /^(core\/[^/]+|[^/]+)\//.exec(name)?.[1] };
}

/**
 * Judged by the text alone: an exported interface, and no import from Angular or the router.
 */
const isRecord = ({ text }) => /^export interface /m.test(text) && !/from '@(angular|uirouter)\//.test(text);
const holdsData = (file) => /-(repository|store)\.ts$/.test(file.name) || isRecord(file);
const isComponent = ({ text }) => /^@Component\(/m.test(text);
/**
 * Files directly in src/app and those named states.ts in a folder may import from any floor.
 */
const reachesAnywhere = ({ folder, name }) => !folder || name.endsWith('/states.ts');
/**
 * A folder missing from FLOORS gets -1, and then may import from no listed folder. A new folder
 * therefore needs its place in the list.
 */
const floorOf = ({ folder }) => FLOORS.indexOf(folder);

/**
 * Matches only empty parentheses: a service with options, such as providedIn, isn't a store here.
 */
const isStore = ({ text }) => /^@Injectable\(\)/m.test(text);
const loadsLate = (file) => isComponent(file) || isStore(file) || file.name.endsWith('-repository.ts');

/**
 * Returns the message for the first rule that an import breaks, or undefined. For example, roster
 * is at index 35 and schedule at 42, so schedule may import from roster, but not the other way
 * round.
 */
function objection(file, imported, { type, importKind }) {
  if (!reachesAnywhere(file) && floorOf(imported) > floorOf(file))
    return `${imported.folder} lies above ${file.folder}: see FLOORS in scripts/house-rules.mjs.`;
  if (holdsData(file) && isComponent(imported)) return 'Records, repositories and stores import no components.';
  // A type import leaves nothing in the built script, and import() loads later, so neither adds to
  // the first load.
  const isAtOnce = type === 'ImportDeclaration' && importKind !== 'type';
  if (file.name.endsWith('/states.ts') && isAtOnce && loadsLate(imported))
    return 'This would be in the first load: use screen, lateStore, lateResolve or lateGuard.';
  return undefined;
}

function create(context) {
  const file = describe(context.filename);
  const check = (node) => {
    const { source } = node;
    // Packages, exports without a source and import() of a computed path end here.
    if (!source?.value?.startsWith('.')) return;
    // Imports are written without an ending, so './team' is looked up as team.ts. If there is no
    // such file, its text is empty and nothing is reported.
    const imported = describe(resolve(dirname(context.filename), `${source.value}.ts`));
    const message = imported.text && objection(file, imported, node);
    if (message) context.report({ node: source, message });
  };
  return { ImportDeclaration: check, ImportExpression: check, ExportNamedDeclaration: check };
}

/** Parts of the framework that only one place of ours uses, because it adds what every screen needs. */
const PIECES = [
  { names: /^(HttpClient|httpResource)$/, home: 'core/requests/server.ts', use: 'Server, which checks the answers' },
  { names: /^(rxResource|resource)$/, home: 'core/loading/read.ts', use: 'read' },
  { names: /^(MatDialog|MAT_DIALOG_DATA)$/, home: 'core/dialogs/', use: 'Dialog and injectOpenDialog' },
  { names: /^Mat(ProgressSpinner(Module)?|Spinner)$/, home: 'core/loading/busy.ts', use: 'qz-busy' },
  { names: /^Mat(Input|FormField)(Module)?$/, home: 'core/fields/', use: 'FormFields' },
  { names: /^MatIcon(Module)?$/, home: 'core/icons/', use: 'Icon' },
];

function usePieces(context) {
  const { name } = describe(context.filename);
  return {
    'ImportDeclaration[source.value=/^@angular/] > ImportSpecifier'(node) {
      // Tests the exported name, so renaming it in the import makes no difference. A home that
      // ends in a slash exempts a whole folder, any other a single file.
      const piece = PIECES.find(({ names, home }) => names.test(node.imported.name) && !name.startsWith(home));
      if (piece) context.report({ node, message: `Use ${piece.use} (${piece.home}).` });
    },
  };
}

export default { rules: { imports: { create }, pieces: { create: usePieces } } };
