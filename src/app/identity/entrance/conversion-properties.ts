import { RawParams } from '@uirouter/angular';
import { TargetState } from './user-registration-service';

interface Handover {
  key?: string;
  email?: string;
  name?: string;
}

/** What the training-content site hands over when it sends a person to sign in or to sign up. */
export class TrainoraConversionProperties {
  constructor(private readonly given: Handover) {}

  isValid(): boolean {
    return Boolean(this.given.key && this.given.email);
  }

  getPropertiesForStateChange(): Handover {
    const { email, name, key } = this.given;
    return { email, name, key };
  }
}

/** The parameters that sign-in and sign-up pass to each other, so that both lead to the same page afterwards. */
export function onwardParams(conversion: TrainoraConversionProperties, { name, params }: TargetState): RawParams {
  return conversion.isValid() ? conversion.getPropertiesForStateChange() : { dest: name, destParams: params.json };
}
