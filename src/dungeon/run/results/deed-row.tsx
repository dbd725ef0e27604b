import { MyUtils } from '../../../core/my-utils';
import { make } from '../../../engine/make';
import { ProgressBar } from '../../../ui/kit/bar';
import { Row } from '../../../ui/kit/box';
import { Head, type Person } from '../../../ui/kit/head';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { VocationSign } from '../../../ui/kit/vocation-sign';
import { comeLater } from '../../../ui/rewards/won-popup';

/** What somebody has done in a run. */
export interface Doer extends Person {
  damage: number;
  healing: number;
  isSelf: boolean;
}
export type Deed = 'damage' | 'healing';

const MOST = 5;
/** Seconds between two rows that appear. */
const NEXT = 0.04;

/**
 * Who has done how much, the best first: his bar is measured by the best, his share by all. Below them stands the player,
 * with his place, if he isn't one of them.
 */
export function makeDeedRows(doers: readonly Doer[], deed: Deed) {
  const ranked = [...doers].sort((one, other) => other[deed] - one[deed]);
  const all = ranked.reduce((sum, doer) => sum + doer[deed], 0) || 1;
  const most = ranked[0]?.[deed] || 1;
  const own = ranked.findIndex(({ isSelf }) => isSelf);
  const shown = ranked.filter((_, place) => place < MOST || place === own);
  return shown.map((doer, i) => {
    const done = doer[deed];
    const head = make(Head, { size: 46 });
    const bar = make(ProgressBar, {
      kind: deed === 'damage' ? 'rage' : 'progress',
      text: MyUtils.formatNum2(done),
      grow: 1,
    });
    head.show(doer);
    bar.part = 0;
    const row = (
      <Row gap={10} style={{ height: 50 }}>
        {head}
        <VocationSign vocation={doer.vocation} />
        <Row style={{ width: 130 }}>
          <Label
            look="heavy"
            color={doer.isSelf ? textColor.vellum.link : textColor.vellum.text}
            text={i < MOST ? doer.name : `${own + 1}. ${doer.name}`}
            fit
          />
        </Row>
        {bar}
        <Row justify="flex-end" style={{ width: 58 }}>
          <Label look="caption" color={textColor.vellum.muted} text={`${Math.round((done / all) * 100)}%`} />
        </Row>
      </Row>
    );
    comeLater(row, i * NEXT, () => bar.runTo(done / most));
    return row;
  });
}
