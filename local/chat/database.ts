import { WebSocketServer } from 'ws';
import { Service } from '../service';
import { followRosters } from './channels';
import { Connection, Database } from './connection';
import { personOf } from './tokens';

/** The realtime database, at the address where its client library looks for it. */
export function realtimeDatabase({ app, club }: Service): void {
  const sockets = new WebSocketServer({ noServer: true, path: '/.ws' });
  const connections = new Set<Connection>();
  const database: Database = {
    tree: () => club.chat,
    replace(tree) {
      if (tree === club.chat) return;
      club.chat = tree;
      for (const connection of connections) connection.update();
    },
    signIn(token) {
      database.replace(followRosters(club));
      return personOf(club, 'id', token);
    },
  };

  app.server.on('upgrade', (request, stream, head) =>
    sockets.handleUpgrade(request, stream, head, (socket) => {
      const connection = new Connection(socket, database, request.headers.host ?? '');
      connections.add(connection);
      socket.on('close', () => connections.delete(connection));
    }),
  );
  // If nobody is connected, this happens at the next sign-in.
  app.addHook('onResponse', async ({ method }) => {
    if (method !== 'GET' && connections.size > 0) database.replace(followRosters(club));
  });
  // The server would wait for these connections for ever.
  app.addHook('preClose', async () => {
    sockets.close();
    for (const socket of sockets.clients) socket.terminate();
  });
}
