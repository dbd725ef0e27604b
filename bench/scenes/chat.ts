import { Container, NineSliceSprite, Sprite, Text } from 'pixi.js';
import { createChat } from '../../gallery/create-chat';
import { GlobalData } from '../../src/core/record/global-data';
import { drawFrame, stage } from '../../src/engine/game';
import { make } from '../../src/engine/make';
import { Node } from '../../src/engine/node';
import type { ChatLine } from '../../src/social/chat/chat-line';
import { ChatLines } from '../../src/social/chat/chat-lines';
import { ChatManager } from '../../src/social/chat/chat-manager';
import { NewestChatLine } from '../../src/social/chat-over-world/newest-chat-line';
import { GuildManager } from '../../src/social/guild/guild-manager';
import { Head } from '../../src/ui/kit/head';
import { personOf } from '../../src/ui/model/person-of';
import { copyPictures, repeatDrawing } from '../plain-copy';
import type { Scene, Show } from '../scene';
import { openBareFight, openFight } from './fights';
import { addScrolledRows } from './fling';

const LINE_COUNT = 500;
const SIZE = { width: 658, height: 1000 };
/** Pixels to scroll in a frame: nearly a row. */
const SCROLL_SPEED = 70;
const FRAMES = 100;
const PORTRAIT_SIZE = 64;
/** Pixels by which rows are filled before they come into view. */
const PRELOAD_MARGIN = 16;

/** Returns every kind of chat line again and again. No two lines have the same text. */
function createLines(count: number): ChatLine[] {
  GlobalData.playerData.id = 'you';
  return Array.from({ length: count }, () => createChat())
    .flat()
    .slice(0, count)
    .map((line, i) => ({ ...line, time: i, msg: line.msg.replace(/^(?=[^<]*$)/, `${i}: `) }));
}

const lines = createLines(LINE_COUNT);

/** Keeps the portraits of all speakers loaded, so that their download isn't measured. */
export async function loadTalk(): Promise<void> {
  const speakers = new Map(lines.map((line) => [line.senderName, line]));
  for (const { senderName: name, senderLv: lv, senderVoc, senderTouxiang, senderRace: race } of speakers.values())
    make(Head, { size: PORTRAIT_SIZE }).show(
      personOf({ name, lv, vocation: senderVoc, touxiangId: senderTouxiang, race }),
    );
  await new Promise((ready) => setTimeout(ready, 2000));
}

function open(): ChatLines {
  const talk = new ChatLines();
  talk.style = { ...SIZE, flexGrow: 0, flexBasis: 'auto' };
  stage.addChild(talk.node);
  talk.show(lines, true);
  for (let i = 0; i < 2; i++) drawFrame(0);
  talk.itemsLayout.scrollView.offset = 0;
  drawFrame(0);
  return talk;
}

function openGameVersion(): Show {
  const talk = open();
  return {
    frame(index) {
      talk.itemsLayout.scrollView.offset = index * SCROLL_SPEED;
      drawFrame(1 / 60);
    },
    end: () => talk.destroy(),
  };
}

/**
 * Row of the bare version: holds as many pictures and texts as any line needs. They are moved and filled for each line.
 */
class BareRow extends Container {
  private readonly parts = new Map<unknown, Container[]>();

  show(marks: readonly LinePart[], top: number): void {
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
interface LinePart {
  type: unknown;
  make: () => Container;
  dress: (part: Container) => void;
}

interface RecordedLine {
  marks: readonly LinePart[];
  top: number;
  bottom: number;
}

function recordParts(part: Container, top: number): LinePart[] {
  if (!part.visible) return [];
  const below = part.children.flatMap((child) => recordParts(child, top));
  const { tx: x, ty, a, d } = part.getGlobalTransform();
  const { tint, alpha } = part;
  const own = (type: unknown, make: () => Container, values: object, scale = { x: 1, y: 1 }) => ({
    type,
    make,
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

let recordedLines: readonly RecordedLine[] | undefined;

/** Records what each line looks like, and its position. */
function recordLines({ itemsLayout }: ChatLines): readonly RecordedLine[] {
  const all: RecordedLine[] = [];
  const { scrollView } = itemsLayout;
  for (let frame = 0; frame <= FRAMES; frame++) {
    scrollView.offset = frame * SCROLL_SPEED;
    drawFrame(0);
    for (const [{ node }, index] of scrollView.rows) {
      const { y } = node.toGlobal({ x: 0, y: 0 });
      const top = y - scrollView.content.toGlobal({ x: 0, y: 0 }).y;
      all[index] = { marks: recordParts(node, y), top, bottom: top + node.height };
    }
  }
  return all;
}

function openBareVersion(): Show {
  const talk = open();
  recordedLines ??= recordLines(talk);
  const { content } = talk.itemsLayout.scrollView;
  const rows = content.nodes.map(() => new BareRow());
  content.visible = false;
  const all = copyPictures();
  talk.destroy();
  const { content: inside, thumb } = addScrolledRows(all, SIZE, rows);
  const shown: number[] = [];
  return repeatDrawing(all, (frame) => {
    const offset = frame * SCROLL_SPEED;
    inside.y = -offset;
    thumb.y = 14 + frame;
    for (const [i, { marks, top, bottom }] of recordedLines!.entries()) {
      const isSeen = bottom > offset - PRELOAD_MARGIN && top < offset + SIZE.height + PRELOAD_MARGIN;
      if (!isSeen || shown[i % rows.length] === i) continue;
      shown[i % rows.length] = i;
      rows[i % rows.length]!.show(marks, top);
    }
  });
}

/** Scrolls through five hundred lines of all kinds. Nothing is created on the way. */
export const chatFling: Scene = {
  name: 'chat fling',
  limit: 2,
  ours: openGameVersion,
  bare: openBareVersion,
  counts: () => ({ nodes: Node.count }),
};

/** Frames between two chat lines, and between two changes of the guild: ten a second. */
const LINE_FRAMES = 6;

/** A fight with the chat closed, so that only the newest line is shown. Members of the guild donate meanwhile. */
function openFightWithChat(): Show {
  const fight = openFight();
  const words = make(NewestChatLine, { style: { width: 726, height: 44 } });
  stage.addChild(words.node);
  return {
    frame(index) {
      if (index % LINE_FRAMES === 0) {
        ChatManager.getInstance().addChatMsg({ ...lines[index]!, time: ++messageCount });
        GuildManager.getInstance().handleGuildChange({ money: messageCount });
      }
      fight.frame(index);
    },
    end() {
      words.destroy();
      fight.end();
    },
  };
}

let messageCount = LINE_COUNT;

export const fightInTalk: Scene = {
  name: 'fight amid talk',
  limit: 1.5,
  ours: openFightWithChat,
  bare: () => openBareFight(),
};
