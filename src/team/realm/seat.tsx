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

export type Member = NonNullable<Body<'ViewPlayer'>['playerMsg']>;

const SIZE = 92;
/** At the edge of his head: with five of them there is no room beside it. */
const MARK = { position: 'absolute', right: -10, bottom: -6 } as const;
const SIGN = { position: 'absolute', left: -9, top: -2, width: 32, height: 32 } as const;
const { muted } = textColor.vellum;

function headOf(person: Parameters<Head['show']>[0]): Head {
  const head = make(Head, { size: SIZE });
  head.show(person);
  return head;
}

/** A place in the party: whoever fills it can be changed, but for the player himself. */
export const Seat = ({ who, index, onTap }: { who?: Member; index: number; onTap: () => void }) => {
  const isSelf = who?.id === GlobalData.selfId;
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
            {headOf(person)}
            <VocationSign vocation={person.vocation} style={SIGN} />
            {!isSelf && make(Medallion, { size: 42, ground: 'portraitInk', icon: 'refresh', style: MARK })}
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
