/** House of the town, and the feature of the game that it opens. */
export interface TownHouse {
  system: string;
  /** Name of the node, by which tests and the guide find the house. */
  node: string;
  caption: string;
  /** Name of the house's picture. */
  kind: string;
  /** Middle of the house's foot on the ground. */
  x: number;
  y: number;
}

export const TOWN_SIZE = { width: 2000, height: 1600 } as const;

/** Part of the town that is visible at first: square, bank and smithy. */
export const INITIAL_SCROLL_OFFSET = { x: 850, y: 300 } as const;

const houseRow = (system: string, node: string, caption: string, kind = '', x = 0, y = 0): TownHouse => ({
  system: `so_${system}`,
  node: `btn_${node}`,
  caption,
  kind,
  x,
  y,
});

const townFeatures: readonly TownHouse[] = [
  houseRow('family', 'family', 'Guild', 'guild', 350, 400),
  houseRow('friend', 'friend', 'Friends', 'friends', 640, 770),
  houseRow('dashiguan', 'dashiguan', 'Embassy', 'embassy', 190, 720),
  houseRow('meirirenwu', 'richang', 'Daily', 'daily', 1290, 650),
  houseRow('rank', 'rank', 'Ranking', 'ranking', 425, 800),
  houseRow('huozhan', 'huozhan', 'Orders', 'orders', 1085, 1392),
  houseRow('mail', 'mail', 'Mail', 'mail', 1300, 1300),
  houseRow('shangcheng', 'shop', 'Shop', 'shop', 1060, 745),
  houseRow('paimai', 'paimai', 'Auction', 'auction', 1500, 1150),
  houseRow('yinhang', 'yh', 'Bank', 'bank', 1482, 800),
  houseRow('bonfire', 'bonfire', 'Bonfire', 'bonfire', 1800, 1160),
  houseRow('xunlianying', 'xunlian', 'Training', 'training', 1800, 850),
  houseRow('hof', 'hof', 'Hall of Fame', 'fame', 720, 370),
  houseRow('arena', 'arena', 'Arena', 'arena', 1790, 540),
  houseRow('blacksmith', 'blacksmith', 'Blacksmith', 'smith', 1025, 1165),
  houseRow('mountsystem', 'mountSystem', 'Stables', 'stables', 470, 1130),
  houseRow('citysmShop', 'smshop', 'Mys Merchant', 'merchant', 1730, 1440),
  houseRow('huanjing', 'huanjing', 'Dreamlands'),
  houseRow('hecheng', 'hecheng', 'Workshop', 'synthesis', 190, 1080),
  houseRow('magicbox', 'magicbox', 'Magic Box'),
];

/** Features of the town that have a house. Two features have none, so they aren't visible in the town. */
export const townHouses = townFeatures.filter(({ kind }) => kind);

/** Positions of the player's own characters on the square. */
export const characterPositions = [
  { x: 1180, y: 985 },
  { x: 1275, y: 1020 },
  { x: 1370, y: 980 },
] as const;
