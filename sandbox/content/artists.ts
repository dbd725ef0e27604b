import { drawWeapon } from '../art/figures/figure.ts';
import { drawIcon } from '../art/icons/icon.ts';
import { drawModel, drawPortrait, modelFolders } from '../art/models.ts';
import { drawScene } from '../art/scene.ts';
import { makeSound } from '../sounds/sound.ts';

/** What is drawn in one go, by the extensions of its files. */
export type Files = Readonly<Record<string, string | Uint8Array>>;

interface Artist {
  /** Finds the name of what is to be drawn, and which of its files is wanted when there are several. */
  path: RegExp;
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
  { path: /^(.+)\.(?:mp3|wav)$/, draw: (name) => ({ wav: makeSound(name) }) },
  picture('weapon/', drawWeapon),
  picture(`(?:head|portrait)/(?=${model})`, drawPortrait),
  picture('(?:head|portrait)/', (name) => drawPortrait(`player/${name}`)),
  picture('npchead/', (name) => drawPortrait(`monster/npc_${name}`)),
  picture('monsterhead/', (name) => drawPortrait(`monster/${name}`)),
  picture('bg/', drawScene),
  picture('', drawIcon),
];

export interface Order {
  /** Their place in the list. */
  artist: number;
  name: string;
  file?: string;
}

export function readOrder(path: string): Order | undefined {
  for (const [artist, { path: known }] of artists.entries()) {
    const [, name, file] = known.exec(path) ?? [];
    if (name) return { artist, name, file };
  }
  return undefined;
}

export const draw = ({ artist, name }: Order): Files => artists[artist]!.draw(name);
