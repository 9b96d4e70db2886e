import fastify, { FastifyInstance, FastifyReply, FastifyRequest, HTTPMethods } from 'fastify';
import { Club, Person, TeamFile } from './club';
import { Refusal, refuse } from './refusal';
import { isActive, isDeleted } from './roster/classes';

/** What a route is given. */
export interface Call {
  club: Club;
  params: Record<string, string>;
  query: Record<string, string>;
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- whatever a client sends; each route checks its own
  body: any;
  request: FastifyRequest;
}

export type SignedInCall = Call & { person: Person };
export type TeamCall = SignedInCall & TeamFile;

type Route<C> = (call: C) => unknown;

/** The built client that the service gives out. */
export interface Client {
  folder: string;
  /** Its start page, as it was built. */
  html(): Promise<string>;
  /** What this deployment sets there. */
  settings(): Record<string, string>;
}

/** Delays or refuses chosen requests, so that tests see how the client takes it. */
export interface Interference {
  method?: HTTPMethods;
  path: RegExp;
  /** How often it interferes; always when absent. */
  times?: number;
  delay?: number;
  status?: number;
  body?: unknown;
}

/**
 * The service's conventions around every route: its version header, bearer tokens, roles, and the envelope of its
 * answers. A route gives what stands inside the envelope, or throws a `Refusal`.
 */
export class Service {
  readonly app: FastifyInstance = fastify({ bodyLimit: 20_000_000 });
  readonly interferences: Interference[] = [];
  /** What was asked, for tests: "GET /api/v1/identity/self". */
  readonly log: string[] = [];
  /** What becomes of every answer on its way out, for tests. */
  distort = (answer: unknown): unknown => answer;

  constructor(
    readonly club: Club,
    readonly client: Client,
  ) {
    // Replaces the server's own QUERY method, which expects a body.
    this.app.addHttpMethod('QUERY', { hasBody: false, overrideExisting: true });
    this.app.addHook('onRequest', welcomePagesFromElsewhere);
    this.app.addHook('onRequest', (request, reply) => this.interfere(request, reply));
    this.app.addContentTypeParser(
      'multipart/form-data',
      { parseAs: 'buffer' },
      async (request: FastifyRequest, body: Buffer) =>
        new Response(Uint8Array.from(body), {
          headers: { 'Content-Type': request.headers['content-type'] ?? '' },
        }).formData(),
    );
    this.app.setErrorHandler((error, _, reply) => {
      if (error instanceof Refusal) return reply.code(error.status).send(error.body);
      console.error(error);
      return reply.code(500).send({ error: { message: 'Internal error' } });
    });
  }

  /** A route for anyone. */
  open(method: HTTPMethods, path: string, route: Route<Call>): void {
    this.app.route({
      method,
      url: path,
      // The client sends no HEAD requests, and these routes would make every start slower.
      exposeHeadRoute: false,
      handler: async (request) => {
        checkVersion(request);
        const { params, query, body } = request as { params: Call['params']; query: Call['query']; body: unknown };
        const answer = await route({ club: this.club, params, query, body, request });
        return { ok: this.distort(answer ?? {}) };
      },
    });
  }

  /** A route for whoever is signed in. */
  signedIn(method: HTTPMethods, path: string, route: Route<SignedInCall>): void {
    this.open(method, path, (call) => route({ ...call, person: this.personOf(call.request) }));
  }

  /**
   * A route below a team, for its members and for others unless `isOpen` keeps them out; the path names the team as
   * `:team`. Whoever has a team's own link may apply to it, also when no search finds it.
   */
  visitor(
    method: HTTPMethods,
    path: string,
    route: Route<Call & TeamFile>,
    isOpen: (call: Call & TeamFile) => boolean = () => true,
  ): void {
    this.open(method, path, (call) => {
      const there = { ...call, ...this.fileOf(call) };
      if (!isOpen(there)) checkMember(there, this.personOf(call.request));
      return route(there);
    });
  }

  /** A route below a team, for its members. */
  member(method: HTTPMethods, path: string, route: Route<TeamCall>): void {
    this.signedIn(method, path, (call) => {
      const file = this.fileOf(call);
      checkMember(file, call.person);
      return route({ ...call, ...file });
    });
  }

  /** The same, for those who manage it. */
  manager(method: HTTPMethods, path: string, route: Route<TeamCall>): void {
    this.member(method, path, (call) => {
      if (!manages(call, call.person)) throw refuse(403, 'Only managers of the team may do this.');
      return route(call);
    });
  }

  fileOf({ params }: Pick<Call, 'params'>): TeamFile {
    const file = this.club.teams.find(({ team }) => team.token === params['team']);
    if (!file) throw noTeam();
    return file;
  }

  personOf(request: FastifyRequest): Person {
    const token = request.headers.authorization?.replace(/^Bearer /, '');
    const session = this.club.sessions.find(({ accessToken }) => accessToken === token);
    if (!session || session.expiresAt <= Date.now()) throw refuse(401, 'The access token is not valid.');
    return session.person;
  }

  private async interfere(request: FastifyRequest, reply: FastifyReply): Promise<unknown> {
    const path = request.url;
    if (path.startsWith('/api')) this.log.push(`${request.method} ${path}`);
    const found = this.interferences.find(
      (one) => (!one.method || one.method === request.method) && one.path.test(path) && one.times !== 0,
    );
    if (!found) return undefined;
    if (found.times) found.times--;
    if (found.delay) await new Promise((resolve) => setTimeout(resolve, found.delay));
    return found.status ? reply.code(found.status).send(found.body ?? {}) : undefined;
  }
}

/** The client's pages may come from another server, or from inside a phone. */
async function welcomePagesFromElsewhere({ method, headers }: FastifyRequest, reply: FastifyReply): Promise<unknown> {
  if (!headers.origin) return undefined;
  reply.headers({
    'Access-Control-Allow-Origin': headers.origin,
    'Access-Control-Allow-Credentials': 'true',
    'Access-Control-Allow-Headers': 'Authorization, API-Version, Content-Type, X-Client-Version, X-Firebase-Client',
    'Access-Control-Allow-Methods': 'GET, POST, PUT, DELETE, QUERY',
    Vary: 'Origin',
  });
  return method === 'OPTIONS' ? reply.code(204).send() : undefined;
}

export function ownMemberships({ members }: TeamFile, person: Person) {
  return members.filter((member) => !isDeleted(member) && member.users?.some(({ id }) => id === person.id));
}

/** The teams that a person is on, not those that they have left. */
export const ownTeams = ({ club, person }: Pick<SignedInCall, 'club' | 'person'>): TeamFile[] =>
  club.teams.filter((file) => ownMemberships(file, person).some(isActive));

export function manages(file: TeamFile, person: Person): boolean {
  return ownMemberships(file, person).some((member) => member.type === 'Managership' && isActive(member));
}

const noTeam = () => refuse(404, 'There is no such team.');

function checkMember(file: TeamFile, person: Person): void {
  if (ownMemberships(file, person).length === 0) throw noTeam();
}

function checkVersion({ headers }: FastifyRequest): void {
  if (headers['api-version'] !== '1.0.5') throw new Refusal(400, { fail: 'This API-Version is not supported.' });
}
