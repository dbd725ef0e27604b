/*
 * Shows the newest entries of the guild log under a heading. `Tidings` creates its lines once, and
 * each call of `show` sorts the entries, fills as many lines as needed and hides the others. A
 * `Tiding` looks for the person concerned among the members and shows his portrait, or the guild's
 * banner if there is no match.
 */
import { GameUtils } from '../../../core/game-utils';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { appear } from '../../../ui/kit/appear';
import { Column, Row } from '../../../ui/kit/box';
import { Head } from '../../../ui/kit/head';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { RichText } from '../../../ui/kit/rich-text';
import { textColor } from '../../../ui/kit/theme';
import { personOf } from '../../../ui/model/person-of';
import type { Member } from '../guild-manager';
import { type Entry, sentenceOf, timeOf } from './log';

const FACE = 44;
/** The last ones. */
const COUNT = 4;

/** One of the last things that have happened. */
class Tiding extends Row {
  private readonly face = make(Head, { size: FACE, visible: false });
  private readonly banner = make(Icon, { icon: 'guild', size: FACE, visible: false });
  private readonly txtWhat = make(RichText, { look: 'caption', maxWidth: 462 });
  private readonly txtTime = make(Label, {
    look: 'small',
    color: textColor.vellum.muted,
    align: 'right',
    style: { width: 96 },
  });

  constructor(node?: Node) {
    super(node);
    // Two lines of words, whoever has written them: the hall doesn't jump.
    this.style = { height: 62, gap: 12 };
    this.append([this.face, this.banner, make(Row, { grow: 1, children: this.txtWhat }), this.txtTime]);
  }

  /** Whoever has left has the banner in place of his face. */
  show(entry: Entry, members: readonly Member[]): void {
    // Compares each text of the entry with the real names of the members. Texts that match nobody
    // drop out as empty arrays, and of several matches the first one in `strs` wins.
    const who = entry.strs.flatMap((text) => members.find(({ name }) => GameUtils.getRealName(name) === text) ?? [])[0];
    this.face.visible = !!who;
    this.banner.visible = !who;
    if (who) this.face.show(personOf(who));
    this.txtWhat.text = sentenceOf(entry);
    this.txtTime.text = timeOf(entry.time);
  }
}

/** What has happened in the guild lately. A tap opens all of it. */
export class Tidings extends Column {
  /** So many lines there is room for. */
  most = COUNT;
  /**
   * Time of the newest entry at the last call of `show`; 0 before the first call and after an
   * empty list.
   */
  private newest = 0;
  private readonly lines = Array.from({ length: COUNT }, () => new Tiding());

  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.style = { paddingHorizontal: 16, paddingVertical: 8 };
    this.append([
      <Row justify="space-between" style={{ height: 40 }}>
        <Label look="heavy" text="Guild Log" />
        <SkinPicture skin="more" tint={textColor.vellum.link} />
      </Row>,
      ...this.lines,
    ]);
  }

  show(entries: readonly Entry[], members: readonly Member[]): void {
    // The copy is sorted, so the caller's array keeps its order.
    const last = entries.toSorted((a, b) => b.time - a.time);
    const { time = 0 } = last[0] ?? {};
    // The first line is animated only if a newer entry has come since the last call. The first
    // filling stays still, because `newest` is 0 then. The comparison must come before `newest` is
    // overwritten.
    if (this.newest && time > this.newest) appear(this.lines[0]!.node, 'toast');
    this.newest = time;
    for (const [i, line] of this.lines.entries()) {
      // With 2 entries, the third and fourth lines get undefined and are hidden. A value of `most`
      // above `COUNT` adds no lines.
      const entry = i < this.most ? last[i] : undefined;
      line.visible = !!entry;
      if (entry) line.show(entry, members);
    }
  }
}
