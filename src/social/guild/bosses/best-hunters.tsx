/*
 * Draws the leaders of a boss's damage ranking in one row, each with medal, head and score.
 * Setting `hunters` rebuilds the whole content, so the same row can be filled again with new data.
 */
import { MyUtils } from '../../../core/my-utils';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import type { Answers } from '../../../net/message-proto';
import { Row } from '../../../ui/kit/box';
import { Head } from '../../../ui/kit/head';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { medalIcons } from '../../../ui/kit/rank-badge';
import { textColor } from '../../../ui/kit/theme';
import { personOf } from '../../../ui/model/person-of';

export type Hunter = Answers[275]['arenaRankPlayer'][number];

const { muted, link } = textColor.vellum;

/**
 * Adapts a ranking entry to `personOf`: the picture's id has another field name in the message,
 * and `race` is set to 0 whatever the entry holds.
 */
export const hunterPerson = (hunter: Hunter) => personOf({ ...hunter, touxiangId: hunter.curTouxinag, race: 0 });

/**
 * `place` starts at 1 and must have an entry in `medalIcons`.
 */
const BestHunter = ({ hunter, place }: { hunter: Hunter; place: number }) => {
  const face = make(Head, { size: 52 });
  face.show(hunterPerson(hunter));
  return (
    <Row gap={8}>
      <Icon icon={medalIcons[place]!} size={40} />
      {face}
      <Label look="heavy" text={MyUtils.formatNum(hunter.score)} />
    </Row>
  );
};

/** Row with the three members who have done most damage to a boss. A tap opens the whole ranking. */
export class BestHunters extends Row {
  constructor(node?: Node) {
    super(node);
    this.skin = 'row';
    this.style = { height: 68, paddingHorizontal: 18, justifyContent: 'space-between' };
  }

  set hunters(hunters: readonly Hunter[]) {
    // Takes the first three entries as they come and does not sort, so the list must arrive with
    // the best first. Five hunters give places 1, 2 and 3; an empty list gives the text instead.
    // The arrow is there in both cases.
    this.replaceChildren([
      ...hunters.slice(0, 3).map((hunter, i) => <BestHunter hunter={hunter} place={i + 1} />),
      !hunters.length && <Label color={muted} text="Nobody has fought this boss yet." />,
      <SkinPicture skin="more" tint={link} />,
    ]);
  }
}
