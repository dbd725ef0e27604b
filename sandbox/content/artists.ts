import { createHash } from 'node:crypto';
import { fileURLToPath } from 'node:url';
import { drawCollection } from '../art/collections.ts';
import { wordIn } from '../art/draw/tables.ts';
import { drawEmbassy, drawEnvoy } from '../art/embassies.ts';
import { drawEventPicture, eventNames, eventPictureParts } from '../art/feasts/event-pictures.ts';
import { drawFool } from '../art/feasts/fool.ts';
import { RACES } from '../art/figures/classes-and-races.ts';
import { drawWeapon } from '../art/figures/weapons.ts';
import { drawFundGround } from '../art/fund-grounds.ts';
import { drawGathering } from '../art/gathering.ts';
import { drawAffix } from '../art/icons/affixes.ts';
import { drawEvent } from '../art/icons/events.ts';
import { drawIcon } from '../art/icons/icon.ts';
import { drawQuestMark } from '../art/icons/quest-mark.ts';
import { drawRankBadge } from '../art/icons/rank-badges.ts';
import { drawTalentPage } from '../art/icons/talent-pages.ts';
import { drawTierCrest } from '../art/icons/tier-crests.ts';
import { drawWarEmblem } from '../art/icons/war-emblems.ts';
import { drawModel, drawPortrait, drawRace, modelFolders } from '../art/models.ts';
import { drawPond } from '../art/pond.ts';
import { drawRibbon } from '../art/ribbons.ts';
import { drawScene } from '../art/scene.ts';
import { drawSheet, drawSmallTown } from '../art/town/sheet.ts';
import { drawTown } from '../art/town/town.ts';
import { drawVista } from '../art/vista.ts';
import { makeSound } from '../sounds/sound.ts';
import { codeHash, importedFile } from './code-version.ts';
import { briefContinent, drawContinent } from './continents.ts';
import { briefMap, drawMapPart } from './maps.ts';
import { briefVista } from './vistas.ts';

/** Files of one drawing, by their extensions. */
export type DrawnFiles = Readonly<Record<string, string | Uint8Array>>;

/** Function that draws one kind of content, and the paths of its files. */
interface Artist {
  /**
   * Matches the paths of the files. The first group is the drawing's name, the second the requested file if there are
   * several.
   */
  path: RegExp;
  /**
   * Returns the full description of a drawing, which `draw` gets as its `name`, and which is part of the cache key.
   * `undefined`: there is no such drawing.
   */
  brief?: (name: string, file: string) => string | undefined;
  /**
   * Must be an imported function: its drawings are cached until its code changes. Whatever else decides what is drawn
   * belongs into the brief.
   */
  draw: (name: string) => DrawnFiles | Uint8Array;
  /** Extension of the file if `draw` returns a single one. Default: `png`. */
  type?: string;
}

const picture = (folder: string, draw: Artist['draw'], brief?: Artist['brief']): Artist => ({
  path: new RegExp(`^remote_res/images/${folder}([^.]+)(?:\\.(?:png|jpe?g))?$`),
  brief,
  draw,
});

const model = `(?:${modelFolders.join('|')})/[^/.]+`;

/** Drawing functions by path: the first match is used. A new kind of content is a new row. */
export const artists: readonly Artist[] = [
  { path: new RegExp(`^remote_res/spine/(${model})\\.(json|atlas|png)$`), draw: drawModel },
  // Some host apps request compressed textures (`.astc`). They get the usual picture: the client detects the format.
  { path: /^remote_res\/(?:config|images\/maps)\/(.+)\.(?:(bin)|jpg|astc)$/, brief: briefMap, draw: drawMapPart },
  { path: /^(.+)\.(?:mp3|wav)$/, draw: makeSound, type: 'wav' },
  { path: /^remote_res\/images\/continent\/(\w+)\.png$/, brief: briefContinent, draw: drawContinent },
  { path: /^remote_res\/town\/(houses)\.(json|png)$/, draw: drawSheet },
  { path: /^remote_res\/town\/(ground)\.jpg$/, draw: drawTown, type: 'jpg' },
  { path: /^remote_res\/town\/(houses|ground)_m\.(?:png|jpg)$/, draw: drawSmallTown },
  picture('weapon/', drawWeapon),
  picture(`(?:head|portrait)/(?=${model})`, drawPortrait),
  picture('(?:head|portrait)/', drawPortrait, (name) => `player/${name}`),
  picture('waiguan/head_(?=fool)', drawFool),
  picture('waiguan/head_', drawPortrait, (name) => `${wordIn(name, RACES) ? 'player' : 'monster'}/${name}`),
  picture('waiguan/title_', drawRibbon),
  picture('npchead/race', drawRace),
  picture('npchead/', drawPortrait, (name) => `monster/npc_${name}`),
  picture('monsterhead/', drawPortrait, (name) => `monster/${name}`),
  picture('bg/cangping_bg_', drawCollection),
  picture('pubimg/embassy_', drawEmbassy),
  picture('pubimg/envoy_', drawEnvoy),
  picture('junxian/(?=blue_|red_)', drawRankBadge),
  picture('junxian/', drawWarEmblem),
  picture('guild/duanwei_0', drawTierCrest),
  picture('bg/wxshare_', drawGathering),
  picture('bg/maoxian_bg', drawVista, briefVista),
  picture('bg/', drawScene),
  picture('title/task_', drawQuestMark),
  picture('huodong/jijin_ad_', drawFundGround),
  picture(`huodong/(?=(?:${eventNames.join('|')})_(?:${eventPictureParts.join('|')}))`, drawEventPicture),
  picture('huodong/', drawEvent),
  picture('pond/', drawPond),
  picture('fubenCiTiao/', drawAffix),
  picture('bufficon/pub_talentIcon_', drawTalentPage),
  picture('', drawIcon),
];

export interface DrawRequest {
  /** Index in `artists`. */
  artist: number;
  name: string;
  file?: string;
}

export function parseDrawRequest(path: string): DrawRequest | undefined {
  for (const [artist, { path: known, brief }] of artists.entries()) {
    const [, found, file = ''] = known.exec(path) ?? [];
    if (!found) continue;
    const name = brief ? brief(found, file) : found;
    return name === undefined ? undefined : { artist, name, file };
  }
  return undefined;
}

export function draw({ artist, name }: DrawRequest): DrawnFiles {
  const { draw, type = 'png' } = artists[artist]!;
  const drawn = draw(name);
  return drawn instanceof Uint8Array ? { [type]: drawn } : drawn;
}

const conversionFile = fileURLToPath(new URL('convert-to-webp.ts', import.meta.url));
const sources = new Map();
/** Hash of each drawing function's code, by its index in `artists`. */
const drawingHashes = artists.map(({ draw }) =>
  codeHash([importedFile(draw.name, fileURLToPath(import.meta.url)), conversionFile], sources),
);

/** Cache key of a drawing. Changes with the code that draws it, so one key always stands for the same bytes. */
export function cacheKeyOf({ artist, name }: DrawRequest): string {
  const subject = `${artists[artist]!.draw.name} ${name}`;
  return `${drawingHashes[artist]}-${createHash('sha1').update(subject).digest('hex')}`;
}

/** Whether a cached drawing was made by the present code. */
export const isUpToDate = (key: string): boolean => drawingHashes.some((version) => key.startsWith(`${version}-`));
