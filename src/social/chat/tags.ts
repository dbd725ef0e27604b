import { CHAT_LINK_TAG } from '../../core/constants/codes';
import { CHAT_CONTENT_COLOR, COLOR_CONST } from '../../core/constants/colours';
import { HtmlUtils } from '../../core/html-utils';
import { fubenTable } from '../../dungeon/tables';
import { findTag, parseFields } from './find-tag';
import { plainMarkup } from './text-markup';

/** Loot rules by their codes: picture and name. */
const lootRules = [
  ['pub_touzi', 'Roll'],
  ['pub_jinbi', 'Gold Bid'],
  ['pub_zuanshi', 'Diamond Bid'],
  ['', 'Solo'],
  ['pub_person', 'Personal loot'],
] as const;
const teamModes = ['pub_fbsing', 'pub_fbdui'];

/** Picture for a loot rule; empty if there is none. */
export const getFubenFenPeiType = (code: number): string => lootRules[code]?.[0] ?? '';
/** Picture for a team mode; empty if there is none. */
export const getTeamModelType = (code: number): string => teamModes[code] ?? '';

const pictureMarkup = (name: string): string => (name ? HtmlUtils.addImg(name) : '');

/** Replacements for tags, by the text inside the tag. Tags are searched for in this order. */
const tagReplacements: Readonly<Record<string, (inner: string) => string>> = {
  goto: (inner) => {
    const { name, id, pos } = parseFields(inner);
    const [x, y] = Array.isArray(pos) ? pos.map(Number) : [];
    if (typeof name !== 'string' || !Number.isFinite(x) || !Number.isFinite(y)) return '';
    const place = { name, id, pos: [x!, y!], tag: CHAT_LINK_TAG };
    const link = HtmlUtils.addLink(`${plainMarkup(name)}[${x}, ${y}]`, { type: 'pos', ...place });
    return HtmlUtils.addColor(` ${link} `, CHAT_CONTENT_COLOR.GAINED);
  },
  item: () => '',
  fbroom: (inner) => {
    const { mapId, mapName } = parseFields(inner);
    if (typeof mapName !== 'string') return '';
    return HtmlUtils.addClickHtml(plainMarkup(mapName), 'lookFbRoom', inner, dungeonColor(`${mapId}`));
  },
  fbCost: (inner) => {
    const code = Number(inner);
    return pictureMarkup(getFubenFenPeiType(code)) + (lootRules[code]?.[1] ?? '');
  },
  teamCost: (inner) => pictureMarkup(getTeamModelType(Number(inner))),
};

function dungeonColor(mapId: string): string {
  const row = fubenTable.get(mapId);
  if (row?.mainType) return row.isTuanBenSy ? COLOR_CONST.ANHONGSE : COLOR_CONST.CHENGSE;
  return row?.maxCeng ? COLOR_CONST.ZISU : COLOR_CONST.LANSE;
}

/** Replaces all tags in a text, and converts the text between them with `write`. */
export function replaceTags(
  text: string,
  write: (text: string) => string,
  names = Object.keys(tagReplacements),
): string {
  const [name, ...others] = names;
  if (!name) return text && write(text);
  const tag = findTag(text, name);
  if (!tag) return replaceTags(text, write, others);
  const rest = (part: string) => replaceTags(part, write, others);
  return rest(text.slice(0, tag.start)) + tagReplacements[name]!(tag.inner) + rest(text.slice(tag.end));
}
