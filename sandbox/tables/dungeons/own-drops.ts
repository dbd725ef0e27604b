import { CANGPIN_SOURCE } from '../../../src/core/constants/codes.ts';
import { MountSource } from '../../../src/growth/mounts/mount-tables.ts';
import { cards } from '../collections.ts';
import { homes, mounts } from '../mounts.ts';
import { type Place, places } from './places.ts';

const relics = cards.filter(({ source }) => source[0] === CANGPIN_SOURCE.FUBEN).map(({ Equipid }) => Equipid);

const ABYSS = 'Abyss';

/** The last boss has the first one. */
const mountsIn = ({ name, raid }: Place): string[] =>
  [...mounts.values()]
    .filter(({ source }) => source === MountSource.dungeon)
    .filter(({ id }) => (homes.get(id) === ABYSS ? raid?.isAbyss : name.endsWith(homes.get(id)!)))
    .map(({ tempId }) => tempId);

/** What each boss of a heroic place may leave for one alone: a card, and some of them a mount. */
const drops = new Map(
  [...places.values()]
    .filter(({ isHeroic }) => isHeroic)
    .flatMap((place, number) => {
      const wild = mountsIn(place);
      const bosses = place.rooms.flatMap(({ boss }) => boss ?? []).reverse();
      return bosses.map((boss, i) => {
        const relic = relics[(number * bosses.length + i) % relics.length]!;
        return [boss, [...(wild[i] ? [wild[i]] : []), relic]] as const;
      });
    }),
);

export const ownDropsOf = (bossId: string): readonly string[] => drops.get(bossId) ?? [];
