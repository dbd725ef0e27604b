/** What an account has to spend on a server before it may invite others, in yuan. */
export const INVITATION_PRICE = 1000;
