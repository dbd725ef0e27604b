import type { DecorName } from '../../art/maps/decor.ts';
import type { MoodName } from '../../art/maps/moods.ts';
import type { Figure, Place, Room } from './places.ts';

/** Where a guild's boss lives. Whoever comes is alone with him. */
export interface Lair extends Place {
  /** His room, and who he is. */
  den: Room & { boss: string };
  /** He does everything twice. */
  hasEcho?: true;
}

const LEVEL = 20;
const [COLS, ROWS] = [40, 32];
const room = { x: 20, y: 15, width: 28, height: 16 };
/** Whoever arrives sees him at once. */
const entry = { x: 20, y: 21 };

function dig(id: string, name: string, mood: MoodName, decor: DecorName, figure: Figure, more?: Partial<Lair>): Lair {
  const boss = `G${id.slice(3)}`;
  return {
    id,
    name,
    resId: id,
    lv: LEVEL,
    mood,
    decor,
    cols: COLS,
    rows: ROWS,
    isHeroic: false,
    isRealm: false,
    entry,
    floors: [room],
    // He has them for himself: nothing there is to be cleared.
    rooms: [],
    den: { ...room, boss },
    figures: new Map([[boss, figure]]),
    ...more,
  };
}

/** By the ids of their maps, in the order in which a guild meets them. */
export const guildLairs: ReadonlyMap<string, Lair> = new Map(
  [
    dig('fgh1001', 'The Toll Bridge', 'marsh', 'mill', ['The Toll Keeper', 'great_ogre_toll']),
    dig('fgh1002', 'The Pantry Below', 'slag', 'kitchens', ['Queen of Crumbs', 'great_crawler_crumbs', 1.3]),
    dig('fgh1003', 'The Hall of Echoes', 'barrow', 'barrow', ['The Third Echo', 'great_horned_echoes'], {
      hasEcho: true,
    }),
    dig('fgh1004', 'The Sunken Moor', 'moor', 'mill', ['Grandfather Moor', 'boss_moss']),
  ].map((lair) => [lair.id, lair]),
);
