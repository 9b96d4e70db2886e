import { resolve } from 'node:path';
import { startService } from './server';

const { address, service } = await startService({
  port: Number(process.env['PORT'] ?? 4280),
  clientFiles: resolve(process.argv[2] ?? 'dist/client'),
  members: Number(process.env['MEMBERS'] ?? 0),
});

console.log(`\nThe team client is at ${address}\nThe e-mails it would send: ${address}/local/mail\n\nSign in as`);
for (const { email, password, name } of service.club.people.filter((person) => person.password)) {
  console.log(`  ${email.padEnd(28)} ${password}   ${name}`);
}
