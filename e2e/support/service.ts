import { Running } from '../../local/server';

export const asked = ({ service }: Running, path: RegExp) => service.log.filter((line) => path.test(line));
export const told = ({ service }: Running, event: string) =>
  service.club.reported.filter((one) => one.event === `Trainora: ${event}`).map(({ properties }) => properties);
