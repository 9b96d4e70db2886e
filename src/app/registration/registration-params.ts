/** The parameters of the state "register". */
export interface RegistrationParams {
  email?: string;
  name?: string;
  key?: string;
  dest?: string;
  destParams?: string;
  activationCode: string | null;
  pmid: string | null;
  team_token: string | null;
}
