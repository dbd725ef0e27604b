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
import { type GuildLogEntry, logEntryText, logTimeText } from './log';

const PORTRAIT_SIZE = 44;
const MAX_NEWS_LINES = 4;

/** Line with one of the latest events in the guild. */
class NewsLine extends Row {
  private readonly face = make(Head, { size: PORTRAIT_SIZE, visible: false });
  private readonly banner = make(Icon, { icon: 'guild', size: PORTRAIT_SIZE, visible: false });
  private readonly txtWhat = make(RichText, { look: 'caption', maxWidth: 462 });
  private readonly txtTime = make(Label, {
    look: 'small',
    color: textColor.vellum.muted,
    align: 'right',
    style: { width: 96 },
  });

  constructor(node?: Node) {
    super(node);
    // Height for two lines of text, so that the hall above never moves.
    this.style = { height: 62, gap: 12 };
    this.append([this.face, this.banner, make(Row, { grow: 1, children: this.txtWhat }), this.txtTime]);
  }

  /** Shows a log entry. If its member has left the guild, a banner stands in for his portrait. */
  show(entry: GuildLogEntry, members: readonly Member[]): void {
    const who = entry.strs.flatMap((text) => members.find(({ name }) => GameUtils.getRealName(name) === text) ?? [])[0];
    this.face.visible = !!who;
    this.banner.visible = !who;
    if (who) this.face.show(personOf(who));
    this.txtWhat.text = logEntryText(entry);
    this.txtTime.text = logTimeText(entry.time);
  }
}

/** Panel with the latest events in the guild. A tap opens the whole log. */
export class GuildNews extends Column {
  /** Number of lines that fit. */
  lineCount = MAX_NEWS_LINES;
  private newest = 0;
  private readonly lines = Array.from({ length: MAX_NEWS_LINES }, () => new NewsLine());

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

  show(entries: readonly GuildLogEntry[], members: readonly Member[]): void {
    const last = entries.toSorted((a, b) => b.time - a.time);
    const { time = 0 } = last[0] ?? {};
    if (this.newest && time > this.newest) appear(this.lines[0]!.node, 'toast');
    this.newest = time;
    for (const [i, line] of this.lines.entries()) {
      const entry = i < this.lineCount ? last[i] : undefined;
      line.visible = !!entry;
      if (entry) line.show(entry, members);
    }
  }
}
