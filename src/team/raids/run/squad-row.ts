import { make } from '../../../engine/make';
import { Column, Row } from '../../../ui/kit/box';
import { Head } from '../../../ui/kit/head';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { personOf } from '../../../ui/model/person-of';
import { RaiderBar } from './raider-bar';
import type { Squad } from './squads';

const BAR_WIDTH = 42;
const BAR_GAP = 5;

/** Shown in place of a number for the team that supports the others. */
const SUPPORT_TEAM_LABEL = '+';

class MemberSlot extends Column {
  readonly bar = new RaiderBar();
  readonly head?: Head;

  constructor(hasFace: boolean) {
    super();
    this.gap = BAR_GAP;
    this.bar.style = { width: BAR_WIDTH, height: hasFace ? 16 : 22 };
    if (hasFace) this.head = make(Head, { size: BAR_WIDTH });
    this.append([this.head, this.bar]);
  }
}

/** Row with the health bars of a team's members. */
export class SquadRow extends Row {
  private readonly txtNumber = make(Label, { look: 'chip' });
  private readonly places: readonly MemberSlot[];

  constructor(hasFaces = false) {
    super();
    this.gap = BAR_GAP;
    this.txtNumber.color = hasFaces ? textColor.ink.gold : textColor.ink.muted;
    this.places = Array.from({ length: 5 }, () => new MemberSlot(hasFaces));
    this.append([make(Row, { justify: 'center', style: { width: 20 }, children: this.txtNumber }), this.places]);
  }

  set squad({ duiwuIndex, isSupport, members }: Squad) {
    this.visible = members.length > 0;
    this.txtNumber.text = isSupport ? SUPPORT_TEAM_LABEL : `${duiwuIndex}`;
    for (const [i, place] of this.places.entries()) {
      const raider = members[i];
      place.visible = !!raider;
      if (!raider) continue;
      place.bar.member = raider;
      place.head?.show(personOf({ ...raider, race: 0 }));
    }
  }

  updateHealthBars(): void {
    for (const { visible, bar } of this.places) if (visible) bar.updateHealth();
  }
}
