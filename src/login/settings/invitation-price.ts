/** Yuan that an account has to spend on a server before the player can invite others. */
export const INVITATION_PRICE = 1000;
/** Level from which an invited character counts for the player who has sent the invitation. */
export const MIN_GUEST_LEVEL = 10;
