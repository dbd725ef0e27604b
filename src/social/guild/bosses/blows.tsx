/*
 * Turns the latest blows against a guild boss into short lines of text beside the face of whoever
 * struck. The column takes the whole log and a list of hunters, keeps the end of the log, and
 * rebuilds its children with each show. A line looks its striker up among the hunters by name, so
 * the log itself needs no portrait data.
 */
import { GameUtils } from '../../../core/game-utils';
import { MyUtils } from '../../../core/my-utils';
import { StringUtils } from '../../../core/string-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { escapeRich } from '../../../engine/rich-text/parse';
import type { Answers } from '../../../net/message-proto';
import { Column, Row } from '../../../ui/kit/box';
import { Head } from '../../../ui/kit/head';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { RichText } from '../../../ui/kit/rich-text';
import { textColor } from '../../../ui/kit/theme';
import { type Hunter, hunterOf } from './best-hunters';

export type Blow = Answers[276]['logs'][number];

/** Who has done how much, and how many small chests it has brought him. */
export function sentenceOf({ name, intValue, int2Value }: Blow): string {
  const { guild_tips_3, guild_tips_4 } = LanguageConst;
  // The name is escaped because the sentence ends up in a RichText, where markup characters in a
  // player's name would be read as tags.
  const words = [escapeRich(GameUtils.getRealName(name)), MyUtils.formatNum(intValue), `${int2Value}`];
  // An int2Value of 0 picks guild_tips_4; the three words are passed in the same order either way.
  return StringUtils.formatStr(int2Value ? guild_tips_3 : guild_tips_4, ...words);
}

const FACE = 44;
/** The last ones. */
const COUNT = 2;

const Line = ({ blow, hunters }: { blow: Blow; hunters: readonly Hunter[] }) => {
  // A hunter matches by his raw name or by what getRealName makes of it. If none does, the guild
  // icon takes the place of the face.
  const who = hunters.find(({ name }) => name === blow.name || GameUtils.getRealName(name) === blow.name);
  const face = make(Head, { size: FACE });
  if (who) face.show(hunterOf(who));
  return (
    <Row gap={12} style={{ height: 50 }}>
      {who ? face : <Icon icon="guild" size={FACE} />}
      <RichText look="caption" maxWidth={560} text={sentenceOf(blow)} />
    </Row>
  );
};

/** What was done to a boss last. A tap tells of all. */
export class LastBlows extends Column {
  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.style = { minHeight: 116, paddingHorizontal: 16, paddingVertical: 8, justifyContent: 'center' };
  }

  show(blows: readonly Blow[], hunters: readonly Hunter[]): void {
    // With blows A, B, C this gives C, B: the end of the log comes first. An empty log stays empty
    // and leads to the label.
    const last = blows.slice(-COUNT).reverse();
    this.refill(
      last.length ? (
        last.map((blow) => <Line blow={blow} hunters={hunters} />)
      ) : (
        <Label color={textColor.vellum.muted} align="center" text="No fights yet. Be the first!" />
      ),
    );
  }
}
