type Change = (value: unknown, field: string) => unknown;

/** The fields that people fill in. Names of features and parts of addresses aren't among them. */
const TYPED =
  /^(?!serialized_|short_)(\w+_)?(name|title|description|text|message|notes?|location|address|position|city|email|relationship|abbreviation|subject|comment|theme|summary|paid_by|team_one|team_two)$/;

const isTyped = (value: unknown, field: string) =>
  typeof value === 'string' && TYPED.test(field) && !value.startsWith('feature.');

/** Texts that would do harm if they were run as code: markup throws an error, and a template gives `RECKONED`. */
export const RECKONED = '7006652';
const HOSTILE = [
  `"'><img src="/local/none" alt="" onerror="throw new Error('A text ran as code')"></div>`,
  '{{ 1234 * 5678 }} ${1234 * 5678}',
  'فريق الميناء \u202eלבן',
  'W'.repeat(500),
].join(' ');

const everyField =
  (change: Change) =>
  <T>(answer: T): T =>
    JSON.parse(JSON.stringify(answer), (field, value) => change(value, field));

/** Empties each record. A sport keeps its divisions, as its plans can't be reached without them. */
function hollow(answer: unknown): unknown {
  if (Array.isArray(answer)) return answer.map(hollow);
  if (typeof answer !== 'object' || !answer) return answer;
  const fields = Object.entries(JSON.parse(JSON.stringify(answer)));
  return Object.fromEntries(
    fields.map(([field, value]) => [field, typeof value === 'object' && !field.endsWith('divisions') ? null : value]),
  );
}

export const hostile = everyField((value, field) => (isTyped(value, field) ? `${value} ${HOSTILE}` : value));

const numbered = everyField((value, field) => (isTyped(value, field) && /(name|title|text)$/.test(field) ? 7 : value));

const withNulls = everyField((value) => (Array.isArray(value) ? [null, ...value] : value));

/** What an untidy service may make of its answers. */
export const sparse = {
  'records without names': everyField((value, field) => (isTyped(value, field) ? null : value)),
  'records without their lists and parts': hollow,
  'a null in every list of records with numbers for names': (answer: unknown) => withNulls(numbered(answer)),
};
