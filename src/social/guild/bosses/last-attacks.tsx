/*
 * Turns attack records into sentences, and shows the last few of them in a small panel. `show`
 * picks the attacks and builds a line for each, with the portrait of the attacker if he is among
 * the hunters passed in. `attackText` is exported, so that the full list elsewhere words an attack
 * in the same way.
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
import { type Hunter, hunterPerson } from './best-hunters';

export type BossAttack = Answers[276]['logs'][number];

/** Text for an attack on a boss: the member, his damage, and the small chests that he got for it. */
export function attackText({ name, intValue, int2Value }: BossAttack): string {
  const { guild_tips_3, guild_tips_4 } = LanguageConst;
  // Names are escaped because the result is read as rich text, where a name with markup would
  // change the line. The order must suit both templates: name, damage, chests.
  const words = [escapeRich(GameUtils.getRealName(name)), MyUtils.formatNum(intValue), `${int2Value}`];
  // Zero chests choose `guild_tips_4`, any other number `guild_tips_3`.
  return StringUtils.formatStr(int2Value ? guild_tips_3 : guild_tips_4, ...words);
}

const PORTRAIT_SIZE = 44;
const SHOWN_ATTACKS = 2;

const AttackLine = ({ blow, hunters }: { blow: BossAttack; hunters: readonly Hunter[] }) => {
  // The attack is matched by name, either in full or as `getRealName` returns it; the first match
  // wins. Without one the line shows the guild icon.
  const who = hunters.find(({ name }) => name === blow.name || GameUtils.getRealName(name) === blow.name);
  const face = make(Head, { size: PORTRAIT_SIZE });
  if (who) face.show(hunterPerson(who));
  return (
    <Row gap={12} style={{ height: 50 }}>
      {who ? face : <Icon icon="guild" size={PORTRAIT_SIZE} />}
      <RichText look="caption" maxWidth={560} text={attackText(blow)} />
    </Row>
  );
};

/** Panel with the latest attacks on a boss. A tap opens all of them. */
export class LastAttacks extends Column {
  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.style = { minHeight: 116, paddingHorizontal: 16, paddingVertical: 8, justifyContent: 'center' };
  }

  show(blows: readonly BossAttack[], hunters: readonly Hunter[]): void {
    // The latest stand at the end: of attacks a, b, c this takes b, c and shows c, b. `slice`
    // copies, so `reverse` doesn't disturb the caller's list.
    const last = blows.slice(-SHOWN_ATTACKS).reverse();
    this.replaceChildren(
      last.length ? (
        last.map((blow) => <AttackLine blow={blow} hunters={hunters} />)
      ) : (
        <Label color={textColor.vellum.muted} align="center" text="The latest attacks will appear here." />
      ),
    );
  }
}
