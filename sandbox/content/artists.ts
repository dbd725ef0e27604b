import { drawWeapon } from '../art/figures/figure.ts';
import { drawGathering } from '../art/gathering.ts';
import { drawIcon } from '../art/icons/icon.ts';
import { drawQuestMark } from '../art/icons/quest-mark.ts';
import { drawModel, drawPeople, drawPortrait, modelFolders } from '../art/models.ts';
import { drawScene } from '../art/scene.ts';
import { makeSound } from '../sounds/sound.ts';
import { briefContinent, drawContinent } from './continents.ts';
import { briefMap, drawMapPart } from './maps.ts';

/** What is drawn in one go, by the extensions of its files. */
export type Files = Readonly<Record<string, string | Uint8Array>>;

interface Artist {
  /** Finds the name of what is to be drawn, and which of its files is wanted when there are several. */
  path: RegExp;
  /** Puts all that the artist must know into the name. Nothing: there is no such thing. */
  brief?: (name: string, file: string) => string | undefined;
  draw: (name: string) => Files;
}

const picture = (folder: string, draw: (name: string) => Buffer): Artist => ({
  path: new RegExp(`^remote_res/images/${folder}([^.]+)(?:\\.(?:png|jpe?g))?$`),
  draw: (name) => ({ png: draw(name) }),
});

const model = `(?:${modelFolders.join('|')})/[^/.]+`;

/** The first that knows a path draws what it names. A new kind of content is a new row. */
export const artists: readonly Artist[] = [
  {
    path: new RegExp(`^remote_res/spine/(${model})\\.(json|atlas|png)$`),
    draw: (name) => ({ ...drawModel(name) }),
  },
  // Hosts whose devices know compressed pictures ask for those. The client reads whatever comes.
  { path: /^remote_res\/(?:config|images\/maps)\/(.+)\.(?:(bin)|jpg|astc)$/, brief: briefMap, draw: drawMapPart },
  { path: /^(.+)\.(?:mp3|wav)$/, draw: (name) => ({ wav: makeSound(name) }) },
  { path: /^remote_res\/images\/continent\/(\w+)\.png$/, brief: briefContinent, draw: drawContinent },
  picture('weapon/', drawWeapon),
  picture(`(?:head|portrait)/(?=${model})`, drawPortrait),
  picture('(?:head|portrait)/', (name) => drawPortrait(`player/${name}`)),
  picture('npchead/race', drawPeople),
  picture('npchead/', (name) => drawPortrait(`monster/npc_${name}`)),
  picture('monsterhead/', (name) => drawPortrait(`monster/${name}`)),
  picture('bg/wxshare_', drawGathering),
  picture('bg/', drawScene),
  picture('title/task_', drawQuestMark),
  picture('', drawIcon),
];

export interface Order {
  /** Their place in the list. */
  artist: number;
  name: string;
  file?: string;
}

export function readOrder(path: string): Order | undefined {
  for (const [artist, { path: known, brief }] of artists.entries()) {
    const [, found, file = ''] = known.exec(path) ?? [];
    if (!found) continue;
    const name = brief ? brief(found, file) : found;
    return name === undefined ? undefined : { artist, name, file };
  }
  return undefined;
}

export const draw = ({ artist, name }: Order): Files => artists[artist]!.draw(name);
