/** What a membership still owes for one fee. */
export interface MembershipInvoice {
  payment_id: number;
  payment_name: string;
  member_id: number;
  member_name: string;
  team_token: string;
  team_name: string;
  amount: number;
  currency: string;
}
