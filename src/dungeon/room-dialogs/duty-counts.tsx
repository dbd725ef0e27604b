import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Body } from '../../net/bodies';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { type Duty, dutyOf } from '../team-member';
import { DutySign } from './duty-sign';

type RaidTeam = Pick<Body<'GroupInfo'>, 'vocations'>;

/** Returns the duty of each member in one team of a raid. */
export const dutiesOf = ({ vocations }: RaidTeam): Duty[] =>
  vocations.map((one) => {
    const [vocation = 0, page = 0] = one.split(',').map(Number);
    return dutyOf(vocation, page);
  });

/** Row with the number of members who guard, heal and strike in a whole raid, so that players see who is missing. */
export class DutyCounts extends Row {
  private readonly counts = Array.from({ length: 3 }, () => make(Label, { look: 'heavy' }));

  constructor(node?: Node) {
    super(node);
    this.gap = 18;
    this.append(
      this.counts.map((count, duty) => (
        <Row gap={6}>
          {make(DutySign, { duty: duty as Duty })}
          {count}
        </Row>
      )),
    );
  }

  set duties(duties: readonly Duty[]) {
    for (const [duty, count] of this.counts.entries()) count.text = `${duties.filter((one) => one === duty).length}`;
  }
}
