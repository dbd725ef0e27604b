import { CANGPIN_SOURCE } from '../../../src/core/constants/codes.ts';
import { MountSource } from '../../../src/growth/mounts/mount-tables.ts';
import { cards } from '../collections.ts';
import { mountSources, mounts } from '../mounts.ts';
import { allDungeons, type Dungeon } from './all-dungeons.ts';

const relics = cards.filter(({ source }) => source[0] === CANGPIN_SOURCE.FUBEN).map(({ Equipid }) => Equipid);

const ABYSS = 'Abyss';

/** Mounts that drop in a dungeon. The last boss has the first one. */
const mountsIn = ({ name, raid }: Dungeon): string[] =>
  [...mounts.values()]
    .filter(({ source }) => source === MountSource.dungeon)
    .filter(({ id }) => (mountSources.get(id) === ABYSS ? raid?.isAbyss : name.endsWith(mountSources.get(id)!)))
    .map(({ tempId }) => tempId);

/** Special drops of each boss in a heroic dungeon for a single player: a card, and from some bosses a mount. */
const drops = new Map(
  [...allDungeons.values()]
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
