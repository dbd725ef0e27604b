interface Slot {
  needcount: number | null;
  needlv: number | null;
}

/** Whether the account has what a further character asks for: so many others of so high a level. */
export const hasEarned = (roles: readonly { readonly lv: number }[], { needcount, needlv }: Slot): boolean =>
  roles.filter(({ lv }) => lv >= (needlv ?? 0)).length >= (needcount ?? 0);
