import type { DeviceToken } from '../../src/app/identity/user-profile-service';
import { Area } from '../area';
import { accountRoutes } from './accounts';
import { addPeople } from './example';
import { mailPages } from './mail';
import { outsideClientRoutes } from './outside-clients';
import { ownRecordRoutes } from './own-records';
import { profileRoutes } from './profile';
import { socialNetwork } from './social-network';
import { Session, tokenRoutes } from './tokens';

declare module '../club' {
  interface Club {
    sessions: Session[];
    /** The phones that get push notifications. */
    devices: (DeviceToken & { person: Person })[];
    /** Records of which each person has one at an address. */
    ownRecords: Map<string, object>;
    /** The person whom each one-tap link signs in, by its key. */
    links: Map<string, Person>;
    /** Whose e-mail address each activation code verifies. */
    activationCodes: Map<string, Person>;
    /** Who may choose a new password with each reset code. */
    resetCodes: Map<string, Person>;
    /** The code that was last sent to each person's telephone. */
    telephoneCodes: Map<Person, string>;
    /** The e-mails and text messages it would have sent, newest first. */
    mail: { to: string; subject: string; text: string; link?: string; buttons?: Record<string, string> }[];
  }
}

export const identityArea: Area = {
  clubData: () => ({
    sessions: [],
    devices: [],
    ownRecords: new Map(),
    links: new Map(),
    activationCodes: new Map(),
    resetCodes: new Map(),
    telephoneCodes: new Map(),
    mail: [],
  }),
  routes: [accountRoutes, mailPages, outsideClientRoutes, ownRecordRoutes, profileRoutes, socialNetwork, tokenRoutes],
  examples: [addPeople],
  settings: (address) => ({ facebookSDKURL: `${address}/local/social-network.js`, facebookAppId: 'local' }),
  links: {
    '/local/mail': 'The e-mails and text messages it would send',
    '/local/outside-client': "An application that asks for access to people's accounts",
    '/local/social-network': 'The social network, which can be kept from loading',
  },
};
