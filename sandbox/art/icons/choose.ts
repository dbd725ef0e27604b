import { icons } from '../../../src/ui/kit/icon-names.ts';
import '../../../src/ui/kit/icons-in-game.ts';
import { hash } from '../draw/random.ts';
import { type Icon, shapeNames } from './shapes.ts';
import { elements, ignoredWords, items, type Meaning, skills } from './words.ts';

const SKILL_FOLDERS = /skill|talent|buff|spell|bonfire|gouhuo|citiao/i;
/** Folders in which every name gets an icon, even if none of its words is known. */
const ICON_FOLDERS = /icon|item|equip|skill|talent|buff/i;
/** Folders of guilds, ranks and titles, which get coats of arms. */
const COAT_OF_ARMS_FOLDERS = /guild|gonghui|junxian|rank|title|crest/i;

/** Splits a name into its words in the singular: `MoonSwords12` → moon, sword. */
const wordsOf = (name: string): string[] =>
  name
    .replace(/([a-z])([A-Z])/g, '$1 $2')
    .toLowerCase()
    .split(/[^a-z]+/)
    .filter((word) => word.length > 1)
    .map((word) => (/..[^s]s$/.test(word) ? word.slice(0, -1) : word));

const meaningfulWords = (name: string) => wordsOf(name).filter((word) => !ignoredWords.includes(word));

const meaningsByWord = (meanings: readonly Meaning[]) =>
  new Map(meanings.flatMap((meaning) => wordsOf(meaning[0]).map((word) => [word, meaning] as const)));

const meanings = { items: meaningsByWord(items), skills: meaningsByWord(skills) };
const materialsByWord = new Map(
  elements.flatMap(([material, words]) => wordsOf(words).map((word) => [word, material])),
);

/**
 * Icons by the words of their names: all shapes, and the interface's own icons, such as `health potion` or `mail`,
 * which come first.
 */
const iconsByWords = new Map<string, Icon>([
  ...shapeNames.map((shape) => [wordsOf(shape).join(' '), { shape, material: 'vellum' }] as const),
  ...Object.entries(icons).flatMap(([name, [shape, material]]) =>
    material === 'flat' ? [] : [[wordsOf(name).join(' '), { shape, material }] as const],
  ),
]);

/** Returns the icon for a picture's path, or `undefined` if no word in it is known. */
export function chooseIcon(path: string): Icon | undefined {
  const cut = path.lastIndexOf('/') + 1;
  const [folder, name] = [path.slice(0, cut), path.slice(cut)];
  if (COAT_OF_ARMS_FOLDERS.test(folder)) return undefined;
  const kind = SKILL_FOLDERS.test(folder) ? 'skills' : 'items';
  const found = findIcon(meaningfulWords(name), name, kind) ?? findIcon(meaningfulWords(folder), name, kind);
  if (found) return found;
  return !meaningfulWords(name).length || ICON_FOLDERS.test(folder) ? anyIcon(kind, name) : undefined;
}

function findIcon(words: readonly string[], name: string, kind: keyof typeof meanings): Icon | undefined {
  const icon = findPhrase(words) ?? findWord(words, name, kind);
  const tint = kind === 'items' && words.map((word) => materialsByWord.get(word)).find(Boolean);
  return icon && { ...icon, material: tint || icon.material };
}

function findPhrase(words: readonly string[]): Icon | undefined {
  for (let end = words.length; end > 1; end--) {
    const icon =
      iconsByWords.get(words.slice(Math.max(0, end - 3), end).join(' ')) ??
      iconsByWords.get(words.slice(end - 2, end).join(' '));
    if (icon) return icon;
  }
  return undefined;
}

/**
 * Finds an icon by a single word, the last one first. Words for materials, like `fire`, count only if there is no
 * other: a moon sword is a sword.
 */
function findWord(words: readonly string[], name: string, kind: keyof typeof meanings): Icon | undefined {
  const things = words.filter((word) => kind === 'skills' || !materialsByWord.has(word));
  for (const word of [...things.reverse(), ...words]) {
    const meaning = meanings[kind].get(word) ?? meanings.items.get(word) ?? meanings.skills.get(word);
    const icon = meaning ? chooseShape(meaning, name) : (iconsByWords.get(word) ?? findCompound(word, name));
    if (icon) return icon;
  }
  return undefined;
}

/**
 * Finds an icon for a compound word, as a `longsword` is a sword, or one whose name contains the word: `wolf` finds a
 * wolf's head.
 */
function findCompound(word: string, name: string): Icon | undefined {
  const end = [...meanings.items.keys()].find((known) => known.length > 2 && word.endsWith(known));
  if (end) return chooseShape(meanings.items.get(end)!, name);
  const key = [...iconsByWords.keys()].find((known) => known.startsWith(`${word} `) || known.endsWith(` ${word}`));
  return key ? iconsByWords.get(key) : undefined;
}

/**
 * Chooses one of a word's shapes: the first one for `sword`, the next in turn for numbered names, else one by the hash
 * of the name.
 */
function chooseShape([, material, list]: Meaning, name: string): Icon {
  const shapes = list.split(' ');
  const number = name.match(/\d+/)?.[0];
  const chosen = number ? Number(number) : wordsOf(name).length > 1 ? hash(name) : 0;
  return { shape: shapes[chosen % shapes.length]!, material };
}

function anyIcon(kind: keyof typeof meanings, name: string): Icon {
  const all = (kind === 'skills' ? skills : items).flatMap(([, material, list]) =>
    list.split(' ').map((shape) => ({ shape, material })),
  );
  return all[hash(name) % all.length]!;
}
