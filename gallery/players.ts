import type { IconName } from '../src/ui/kit/icon-names';

const names = ['Tamsin', 'Bramwell', 'Sable', 'Orrin', 'Ines', 'Wren', 'Corin', 'Maud', 'Perrin', 'Isolde'];
const GUILDS = 40;
const vocations = ['warrior', 'mage', 'priest', 'rogue', 'hunter', 'paladin'] as const satisfies readonly IconName[];

export interface Player {
  rank: number;
  name: string;
  vocation: (typeof vocations)[number];
  power: number;
  guild: number;
  /** Address of the guild's emblem. The delay in it makes the download slow. */
  sign: string;
}

export const players: readonly Player[] = Array.from({ length: 1000 }, (_, i) => {
  const guild = ((i * 11) % GUILDS) + 1;
  return {
    rank: i + 1,
    name: names[(i * 7) % names.length]!,
    vocation: vocations[i % vocations.length]!,
    power: 90_000 - i * 73,
    guild,
    sign: `images/blazon/${guild}.png?delay=${300 + (i % 5) * 300}&player=${i}`,
  };
});
