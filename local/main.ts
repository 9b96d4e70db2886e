/*
 * Starts the local service, adds as many extra members as MEMBERS asks for, and prints the address
 * and the accounts to sign in with.
 */
import { resolve } from 'node:path';
import { addCrowd } from './roster/example/members';
import { startService } from './server';

const start = (port: number) => startService({ port, clientFiles: resolve(process.argv[2] ?? 'dist/client') });

/**
 * If the port is taken, port 0 lets the system pick a free one; other failures end the program.
 */
const { address, service } = await start(Number(process.env['PORT'] ?? 4280)).catch((failure) => {
  if (failure.code !== 'EADDRINUSE') throw failure;
  return start(0);
});
addCrowd(service.club, Number(process.env['MEMBERS'] ?? 0));

console.log(
  `\nThe team client is at ${address}\nThe e-mails it would send, a phone app and more: ${address}/local\n\nSign in as`,
);
for (const { email, password, name } of service.club.people.filter((person) => person.password)) {
  console.log(`  ${email.padEnd(28)} ${password}   ${name}`);
}
