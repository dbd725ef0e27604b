/*
 * Renders one team seat in three forms: the player's own, a partner's, or an empty one with a plus
 * picture. The member's data is first turned into a person, which supplies portrait, class, name
 * and level, while the power is read from the member itself. The seat keeps no state and reports
 * taps through onTap.
 */
import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { Column, Row } from '../../ui/kit/box';
import { Head } from '../../ui/kit/head';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Medallion } from '../../ui/kit/medallion';
import { textColor } from '../../ui/kit/theme';
import { VocationSign } from '../../ui/kit/vocation-sign';
import { personOf } from '../../ui/model/person-of';

/**
 * Derived from the message body, so the seat follows changes of the protocol's type.
 */
export type Member = NonNullable<Body<'ViewPlayer'>['playerMsg']>;

const PORTRAIT_SIZE = 92;
/** Style of the mark at the edge of the portrait. With five seats there is no room beside the portrait. */
const CHANGE_MARK_STYLE = { position: 'absolute', right: -10, bottom: -6 } as const;
/**
 * Positioned absolutely over the portrait's corner, so the sign takes no width from the row.
 */
const CLASS_SIGN_STYLE = { position: 'absolute', left: -9, top: -2, width: 32, height: 32 } as const;
const { muted } = textColor.vellum;

/**
 * The head is filled by a method call rather than by props, so it is made and shown here before it
 * goes into the markup.
 */
function portraitOf(person: Parameters<Head['show']>[0]): Head {
  const head = make(Head, { size: PORTRAIT_SIZE });
  head.show(person);
  return head;
}

/** Seat in the team. A tap lets the player change the partner on it; his own seat stays. */
export const MemberSeat = ({ who, index, onTap }: { who?: Member; index: number; onTap: () => void }) => {
  // False for an empty seat, which therefore stays tappable. For the player's own seat, it picks
  // the skin, leaves out onTap and hides the change mark.
  const isSelf = who?.id === GlobalData.selfId;
  // Undefined exactly when the seat is empty, which leads to the plus picture below.
  const person = who && personOf(who);
  return (
    <Column
      name={`seat${index + 1}`}
      skin={isSelf ? 'rowOwn' : who ? 'row' : 'sunk'}
      align="center"
      justify="center"
      gap={6}
      style={{ flexGrow: 1, flexBasis: 0, height: 176 }}
      {...(!isSelf && { onTap })}
    >
      {who && person ? (
        [
          <Row>
            {portraitOf(person)}
            <VocationSign vocation={person.vocation} style={CLASS_SIGN_STYLE} />
            {!isSelf && make(Medallion, { size: 42, ground: 'portraitInk', icon: 'refresh', style: CHANGE_MARK_STYLE })}
          </Row>,
          <Row justify="center" style={{ alignSelf: 'stretch', paddingHorizontal: 8 }}>
            <Label look="heavy" text={person.name} fit />
          </Row>,
          <Row gap={6}>
            <Label look="small" color={muted} text={`Lv.${person.level}`} />
            <Label look="small" text={MyUtils.formatNum2(who.zhanli)} />
          </Row>,
        ]
      ) : (
        <SkinPicture skin="add" />
      )}
    </Column>
  );
};
