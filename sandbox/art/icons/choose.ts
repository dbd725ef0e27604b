import { icons } from '../../../src/ui/kit/icon-names.ts';
import '../../../src/ui/kit/icons-in-game.ts';
import { hash } from '../draw/random.ts';
import { type Icon, shapeNames } from './shapes.ts';
import { elements, items, type Meaning, noise, skills } from './words.ts';

const SKILLS = /skill|talent|buff|spell|bonfire|gouhuo|citiao/i;
/** Here every name is an icon's, whatever its language. */
const THINGS = /icon|item|equip|skill|talent|buff/i;
/** What stands for a guild, a rank or a title is a coat of arms. */
const ARMS = /guild|gonghui|junxian|rank|title|crest/i;

/** `MoonSwords12` → moon, sword */
const wordsOf = (name: string): string[] =>
  name
    .replace(/([a-z])([A-Z])/g, '$1 $2')
    .toLowerCase()
    .split(/[^a-z]+/)
    .filter((word) => word.length > 1)
    .map((word) => (/..[^s]s$/.test(word) ? word.slice(0, -1) : word));

const telling = (name: string) => wordsOf(name).filter((word) => !noise.includes(word));

const byWord = (meanings: readonly Meaning[]) =>
  new Map(meanings.flatMap((meaning) => wordsOf(meaning[0]).map((word) => [word, meaning] as const)));

const meanings = { items: byWord(items), skills: byWord(skills) };
const materials = new Map(elements.flatMap(([material, words]) => wordsOf(words).map((word) => [word, material])));

/** All shapes by their words, and over them the icons of the interface by theirs: `health potion`, `mail`. */
const named = new Map<string, Icon>([
  ...shapeNames.map((shape) => [wordsOf(shape).join(' '), { shape, material: 'vellum' }] as const),
  ...Object.entries(icons).flatMap(([name, [shape, material]]) =>
    material === 'flat' ? [] : [[wordsOf(name).join(' '), { shape, material }] as const],
  ),
]);

/** The icon for the path of a picture, or nothing when its words say nothing. */
export function chooseIcon(path: string): Icon | undefined {
  const cut = path.lastIndexOf('/') + 1;
  const [folder, name] = [path.slice(0, cut), path.slice(cut)];
  if (ARMS.test(folder)) return undefined;
  const kind = SKILLS.test(folder) ? 'skills' : 'items';
  const found = find(telling(name), name, kind) ?? find(telling(folder), name, kind);
  if (found) return found;
  return !telling(name).length || THINGS.test(folder) ? anyOf(kind, name) : undefined;
}

function find(words: readonly string[], name: string, kind: keyof typeof meanings): Icon | undefined {
  const icon = findPhrase(words) ?? findWord(words, name, kind);
  const tint = kind === 'items' && words.map((word) => materials.get(word)).find(Boolean);
  return icon && { ...icon, material: tint || icon.material };
}

function findPhrase(words: readonly string[]): Icon | undefined {
  for (let end = words.length; end > 1; end--) {
    const icon =
      named.get(words.slice(Math.max(0, end - 3), end).join(' ')) ?? named.get(words.slice(end - 2, end).join(' '));
    if (icon) return icon;
  }
  return undefined;
}

/** The last word names a thing, and words like `fire` only when there is no other: a moon sword is a sword. */
function findWord(words: readonly string[], name: string, kind: keyof typeof meanings): Icon | undefined {
  const things = words.filter((word) => kind === 'skills' || !materials.has(word));
  for (const word of [...things.reverse(), ...words]) {
    const meaning = meanings[kind].get(word) ?? meanings.items.get(word) ?? meanings.skills.get(word);
    const icon = meaning ? oneOf(meaning, name) : (named.get(word) ?? compound(word, name));
    if (icon) return icon;
  }
  return undefined;
}

/** `longsword` is a sword, and a `wolf` may show its head. */
function compound(word: string, name: string): Icon | undefined {
  const end = [...meanings.items.keys()].find((known) => known.length > 2 && word.endsWith(known));
  if (end) return oneOf(meanings.items.get(end)!, name);
  const key = [...named.keys()].find((known) => known.startsWith(`${word} `) || known.endsWith(` ${word}`));
  return key ? named.get(key) : undefined;
}

/** `sword` is the first; numbered ones take their turns, and others are left to chance. */
function oneOf([, material, list]: Meaning, name: string): Icon {
  const shapes = list.split(' ');
  const number = name.match(/\d+/)?.[0];
  const chosen = number ? Number(number) : wordsOf(name).length > 1 ? hash(name) : 0;
  return { shape: shapes[chosen % shapes.length]!, material };
}

function anyOf(kind: keyof typeof meanings, name: string): Icon {
  const all = (kind === 'skills' ? skills : items).flatMap(([, material, list]) =>
    list.split(' ').map((shape) => ({ shape, material })),
  );
  return all[hash(name) % all.length]!;
}
