/*
 * Builds two benchmark scenes on one shared list of chat lines. The first scrolls through the list
 * at a fixed speed; its baseline opens the real list, records what each line draws and where, and
 * replays the records with a small pool of plain PixiJS containers. The records are taken once and
 * kept for later openings. The second scene feeds a chat line and a guild change into a running
 * fight every few frames, and is compared with the fight alone.
 */
import { Container, NineSliceSprite, Sprite, Text } from 'pixi.js';
import { makeTalk } from '../../gallery/talk';
import { GlobalData } from '../../src/core/record/global-data';
import { drawFrame, stage } from '../../src/engine/game';
import { make } from '../../src/engine/make';
import { Node } from '../../src/engine/node';
import type { ChatLine } from '../../src/social/chat/chat-line';
import { ChatLines } from '../../src/social/chat/chat-lines';
import { ChatManager } from '../../src/social/chat/chat-manager';
import { NewestWords } from '../../src/social/chat-over-world/newest-words';
import { GuildManager } from '../../src/social/guild/guild-manager';
import { Head } from '../../src/ui/kit/head';
import { personOf } from '../../src/ui/model/person-of';
import type { Scene, Show } from '../scene';
import { bareShow, bareTwin } from '../twin';
import { openBareFight, openFight } from './fights';
import { fillWindow } from './fling';

const COUNT = 500;
const SIZE = { width: 658, height: 1000 };
/** Pixels a frame: nearly a row in each. */
const SPEED = 70;
const FRAMES = 100;
const HEAD = 64;
/** Rows are there a little before they are seen. */
const MARGIN = 16;

/** Every kind of line, again and again, and no two with the same words. */
function talkOf(count: number): ChatLine[] {
  GlobalData.playerData.id = 'you';
  // Only a message without "<" gets its number in front, so the markup of the others stays intact:
  // "hello" at index 12 becomes "12: hello".
  return Array.from({ length: count }, () => makeTalk())
    .flat()
    .slice(0, count)
    .map((line, i) => ({ ...line, time: i, msg: line.msg.replace(/^(?=[^<]*$)/, `${i}: `) }));
}

const lines = talkOf(COUNT);

/** Keeps the pictures of all who speak: the fling isn't about their way here. */
export async function loadTalk(): Promise<void> {
  // Keyed by name, so a speaker with many lines gets one head, made from the last of them.
  const speakers = new Map(lines.map((line) => [line.senderName, line]));
  for (const { senderName: name, senderLv: lv, senderVoc, senderTouxiang, senderRace: race } of speakers.values())
    make(Head, { size: HEAD }).show(personOf({ name, lv, vocation: senderVoc, touxiangId: senderTouxiang, race }));
  await new Promise((ready) => setTimeout(ready, 2000));
}

function open(): ChatLines {
  const talk = new ChatLines();
  talk.style = { ...SIZE, flexGrow: 0, flexBasis: 'auto' };
  stage.addChild(talk.node);
  talk.show(lines, true);
  for (let i = 0; i < 2; i++) drawFrame(0);
  // Set after the first two frames, so both versions start at the top wherever show left the list.
  talk.itemsLayout.scrollView.offset = 0;
  drawFrame(0);
  return talk;
}

function ours(): Show {
  const talk = open();
  return {
    frame(index) {
      talk.itemsLayout.scrollView.offset = index * SPEED;
      drawFrame(1 / 60);
    },
    end: () => talk.destroy(),
  };
}

/** A row by hand: as many pictures and texts as any line needs, which are filled and moved for each. */
class BareRow extends Container {
  /**
   * Pools by kind of part. No part is removed: after a line with three texts, a line with one
   * fills the first and leaves the other two hidden.
   */
  private readonly parts = new Map<unknown, Container[]>();

  show(marks: readonly Mark[], top: number): void {
    this.y = top;
    for (const part of this.children) part.visible = false;
    const used = new Map<unknown, number>();
    for (const { type, make, dress } of marks) {
      const parts = this.parts.get(type) ?? [];
      this.parts.set(type, parts);
      const at = used.get(type) ?? 0;
      used.set(type, at + 1);
      parts[at] ??= this.addChild(make());
      parts[at].visible = true;
      dress(parts[at]);
    }
  }
}

/** A picture or a text of a line. */
interface Mark {
  type: unknown;
  make: () => Container;
  dress: (part: Container) => void;
}

interface Noted {
  marks: readonly Mark[];
  /**
   * Measured from the top of the scrolled content, not of the window, so it holds at any offset.
   */
  top: number;
  bottom: number;
}

/**
 * Flattens a visible subtree into marks, parents before children. An invisible part drops out with
 * all below it. x stays global, while y is taken from the top of the row: a part at 340 in a row
 * at 300 gets 40.
 */
function marksOf(part: Container, top: number): Mark[] {
  if (!part.visible) return [];
  const below = part.children.flatMap((child) => marksOf(child, top));
  const { tx: x, ty, a, d } = part.getGlobalTransform();
  const { tint, alpha } = part;
  const own = (type: unknown, make: () => Container, values: object, scale = { x: 1, y: 1 }) => ({
    type,
    make,
    // Sets all values anew, as the twin may have shown another line before.
    dress: (twin: Container) => {
      Object.assign(twin, values, { tint, alpha });
      twin.position.set(x, ty - top);
      twin.scale.copyFrom(scale);
    },
  });
  if (part instanceof Text) {
    const { text, style } = part;
    return [own(Text, () => new Text({ text, style }), { text, style }), ...below];
  }
  if (part instanceof NineSliceSprite) {
    const { texture, width, height } = part;
    return [own(NineSliceSprite, () => new NineSliceSprite({ texture }), { texture, width, height }), ...below];
  }
  if (!(part instanceof Sprite)) return below;
  const { texture, anchor } = part;
  return [own(Sprite, () => new Sprite({ texture }), { texture, anchor }, { x: a, y: d }), ...below];
}

let noted: readonly Noted[] | undefined;

/** What each line looks like, and where it stands. */
function note({ itemsLayout }: ChatLines): readonly Noted[] {
  const all: Noted[] = [];
  const { scrollView } = itemsLayout;
  // Visits the offsets of the run, 0 to 7000 pixels, and draws before reading the rows. Steps of
  // 70 pixels in a window of 1000 let no line slip past; a gap in the result would make the loop
  // in bare fail on undefined.
  for (let frame = 0; frame <= FRAMES; frame++) {
    scrollView.offset = frame * SPEED;
    drawFrame(0);
    for (const [{ node }, index] of scrollView.rows) {
      const { y } = node.toGlobal({ x: 0, y: 0 });
      const top = y - scrollView.content.toGlobal({ x: 0, y: 0 }).y;
      all[index] = { marks: marksOf(node, y), top, bottom: top + node.height };
    }
  }
  return all;
}

function bare(): Show {
  const talk = open();
  noted ??= note(talk);
  const { content } = talk.itemsLayout.scrollView;
  const rows = content.nodes.map(() => new BareRow());
  // The real rows are hidden before the twin is made, since the BareRows take their place.
  content.visible = false;
  const all = bareTwin();
  talk.destroy();
  const { content: inside, thumb } = fillWindow(all, SIZE, rows);
  const shown: number[] = [];
  return bareShow(all, (frame) => {
    const offset = frame * SPEED;
    inside.y = -offset;
    thumb.y = 14 + frame;
    for (const [i, { marks, top, bottom }] of noted!.entries()) {
      const isSeen = bottom > offset - MARGIN && top < offset + SIZE.height + MARGIN;
      if (!isSeen || shown[i % rows.length] === i) continue;
      shown[i % rows.length] = i;
      rows[i % rows.length]!.show(marks, top);
    }
  });
}

/** Five hundred lines of all kinds: nothing is made on the way. */
export const chatFling: Scene = { name: 'chat fling', limit: 2, ours, bare, counts: () => ({ nodes: Node.count }) };

/** Frames between two lines, and two changes of the guild: ten a second. */
const PAUSE = 6;

/** The chat is closed, and shows only its newest words. Members of the guild donate meanwhile. */
function fightAmidTalk(): Show {
  const fight = openFight();
  const words = make(NewestWords, { style: { width: 726, height: 44 } });
  stage.addChild(words.node);
  return {
    frame(index) {
      if (index % PAUSE === 0) {
        ChatManager.getInstance().addChatMsg({ ...lines[index]!, time: ++heard });
        GuildManager.getInstance().hearChange({ money: heard });
      }
      fight.frame(index);
    },
    end() {
      words.destroy();
      fight.end();
    },
  };
}

/**
 * Starts above the times 0 to 499 from talkOf and isn't reset between shows, so each added line is
 * newer than those before.
 */
let heard = COUNT;

export const fightInTalk: Scene = {
  name: 'fight amid talk',
  limit: 1.5,
  ours: fightAmidTalk,
  bare: () => openBareFight(),
};
