import { createHash } from 'node:crypto';
import { fileURLToPath } from 'node:url';
import { drawCollection } from '../art/collections.ts';
import { wordIn } from '../art/draw/tables.ts';
import { drawEmbassy, drawEnvoy } from '../art/embassies.ts';
import { drawFace, faceNames, faceParts } from '../art/feasts/faces.ts';
import { drawFool } from '../art/feasts/fool.ts';
import { drawWeapon } from '../art/figures/arms.ts';
import { PEOPLES } from '../art/figures/folk.ts';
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
import { drawModel, drawPeople, drawPortrait, modelFolders } from '../art/models.ts';
import { drawPond } from '../art/pond.ts';
import { drawRibbon } from '../art/ribbons.ts';
import { drawScene } from '../art/scene.ts';
import { drawSheet, drawSmallTown } from '../art/town/sheet.ts';
import { drawTown } from '../art/town/town.ts';
import { drawVista } from '../art/vista.ts';
import { makeSound } from '../sounds/sound.ts';
import { originOf, versionOf } from './code-version.ts';
import { briefContinent, drawContinent } from './continents.ts';
import { briefMap, drawMapPart } from './maps.ts';
import { briefVista } from './vistas.ts';

/** What is drawn in one go, by the extensions of its files. */
export type Files = Readonly<Record<string, string | Uint8Array>>;

interface Artist {
  /** Finds the name of what is to be drawn, and which of its files is wanted when there are several. */
  path: RegExp;
  /** Puts all that the artist must know into the name. Nothing: there is no such thing. */
  brief?: (name: string, file: string) => string | undefined;
  /**
   * Imported as it is. What it has drawn is kept until that code changes, so whatever else decides belongs into the
   * brief.
   */
  draw: (name: string) => Files | Uint8Array;
  /** The extension when it draws a single file. */
  type?: string;
}

const picture = (folder: string, draw: Artist['draw'], brief?: Artist['brief']): Artist => ({
  path: new RegExp(`^remote_res/images/${folder}([^.]+)(?:\\.(?:png|jpe?g))?$`),
  brief,
  draw,
});

const model = `(?:${modelFolders.join('|')})/[^/.]+`;

/** The first that knows a path draws what it names. A new kind of content is a new row. */
export const artists: readonly Artist[] = [
  { path: new RegExp(`^remote_res/spine/(${model})\\.(json|atlas|png)$`), draw: drawModel },
  // Hosts whose devices know compressed pictures ask for those. The client reads whatever comes.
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
  picture('waiguan/head_', drawPortrait, (name) => `${wordIn(name, PEOPLES) ? 'player' : 'monster'}/${name}`),
  picture('waiguan/title_', drawRibbon),
  picture('npchead/race', drawPeople),
  picture('npchead/', drawPortrait, (name) => `monster/npc_${name}`),
  picture('monsterhead/', drawPortrait, (name) => `monster/${name}`),
  picture('bg/cangping_bg_', drawCollection),
  picture('pubimg/embassy_', drawEmbassy),
  picture('pubimg/envoy_', drawEnvoy),
  picture('junxian/', (name) => (/^(blue|red)_/.test(name) ? drawRankBadge(name) : drawWarEmblem(name))),
  picture('guild/duanwei_0', drawTierCrest),
  picture('bg/wxshare_', drawGathering),
  picture('bg/maoxian_bg', drawVista, briefVista),
  picture('bg/', drawScene),
  picture('title/task_', drawQuestMark),
  picture('huodong/jijin_ad_', drawFundGround),
  picture(`huodong/(?=(?:${faceNames.join('|')})_(?:${faceParts.join('|')}))`, drawFace),
  picture('huodong/', drawEvent),
  picture('pond/', drawPond),
  picture('fubenCiTiao/', drawAffix),
  picture('bufficon/pub_talentIcon_', drawTalentPage),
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

export function draw({ artist, name }: Order): Files {
  const { draw, type = 'png' } = artists[artist]!;
  const drawn = draw(name);
  return drawn instanceof Uint8Array ? { [type]: drawn } : drawn;
}

const slimming = fileURLToPath(new URL('slimming.ts', import.meta.url));
const sources = new Map();
/** The versions of the artists' code, by their places in the list. */
const versions = artists.map(({ draw }) =>
  versionOf([originOf(draw.name, fileURLToPath(import.meta.url)), slimming], sources),
);

/** The same key stands for the same bytes, and nothing else does: it changes with the code that draws them. */
export function keyOf({ artist, name }: Order): string {
  const subject = `${artists[artist]!.draw.name} ${name}`;
  return `${versions[artist]}-${createHash('sha1').update(subject).digest('hex')}`;
}

/** Whether the code that has drawn it is still the same. */
export const isUpToDate = (key: string): boolean => versions.some((version) => key.startsWith(`${version}-`));
