/** Yuan that an account has to spend on a server before the player can invite others. */
export const INVITATION_PRICE = 1000;
