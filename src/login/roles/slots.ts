interface SlotRequirements {
  needcount: number | null;
  needlv: number | null;
}

/** Whether the account has enough characters of the level that the next slot needs. */
export const canUnlockSlot = (
  roles: readonly { readonly lv: number }[],
  { needcount, needlv }: SlotRequirements,
): boolean => roles.filter(({ lv }) => lv >= (needlv ?? 0)).length >= (needcount ?? 0);
