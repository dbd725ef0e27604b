import { make } from '../../../engine/make';
import { Column, Row } from '../../../ui/kit/box';
import { Head } from '../../../ui/kit/head';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { personOf } from '../../../ui/model/person-of';
import { RaiderBar } from './raider-bar';
import type { Squad } from './squads';

const WIDTH = 42;
const GAP = 5;

/** In place of the number of the team that helps all others. */
const SUPPORT = '+';

class Place extends Column {
  readonly bar = new RaiderBar();
  readonly head?: Head;

  constructor(hasFace: boolean) {
    super();
    this.gap = GAP;
    this.bar.style = { width: WIDTH, height: hasFace ? 16 : 22 };
    if (hasFace) this.head = make(Head, { size: WIDTH });
    this.append([this.head, this.bar]);
  }
}

/** How the members of a team are. */
export class SquadRow extends Row {
  private readonly txtNumber = make(Label, { look: 'chip' });
  private readonly places: readonly Place[];

  constructor(hasFaces = false) {
    super();
    this.gap = GAP;
    this.txtNumber.color = hasFaces ? textColor.ink.gold : textColor.ink.muted;
    this.places = Array.from({ length: 5 }, () => new Place(hasFaces));
    this.append([make(Row, { justify: 'center', style: { width: 20 }, children: this.txtNumber }), this.places]);
  }

  set squad({ duiwuIndex, isSupport, members }: Squad) {
    this.visible = members.length > 0;
    this.txtNumber.text = isSupport ? SUPPORT : `${duiwuIndex}`;
    for (const [i, place] of this.places.entries()) {
      const raider = members[i];
      place.visible = !!raider;
      if (!raider) continue;
      place.bar.member = raider;
      place.head?.show(personOf({ ...raider, race: 0 }));
    }
  }

  look(): void {
    for (const { visible, bar } of this.places) if (visible) bar.look();
  }
}
