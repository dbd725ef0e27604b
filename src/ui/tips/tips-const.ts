/** Types of tips: each type has another body. */
export const TipsViewType = {
  Normal: 0,
  /** An item or a piece of gear. */
  Item: 1,
  Talent: 2,
  /** Several items, such as what is in a chest. */
  Gift: 3,
} as const;
export type TipsViewType = (typeof TipsViewType)[keyof typeof TipsViewType];

/** Where an item lies, which decides what the buttons of its tip can do with it. */
export const TipsBtnType = {
  No: 0,
  Bag: 1,
  /** Worn gear. */
  Unwield: 2,
  /** Gear that is given to the guild's storage, or taken out of it. */
  EquipDonate: 3,
  EquipExchange: 4,
  /** Gear that is given to the embassy. */
  DaShiGuanDonate: 5,
  /** Offer on the trade stall. */
  Huozhan: 6,
  ShengWangShop: 7,
  /** Loot of a dungeon that is shared out. */
  FubenFenPei: 8,
  /** Item in the auction house. */
  PaiMaiHang: 9,
  /** Item that the character found while AFK. */
  TuoguanBg: 10,
} as const;
export type TipsBtnType = (typeof TipsBtnType)[keyof typeof TipsBtnType];
