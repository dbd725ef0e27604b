/*
 * Row that ends in an info button and either an Add button or a tick, depending on the member's
 * `isIn`. It changes no data itself: a tap passes the current member and the tapped button to a
 * callback of the owner, if one is set.
 */
import { withCommas } from '../../../core/my-utils';
import type { TeamMember } from '../../../dungeon/team-member';
import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Icon } from '../../../ui/kit/icon';
import { IconButton } from '../../../ui/kit/icon-button';
import { PersonRow } from '../../../ui/kit/person-row';

export interface SignedMember extends TeamMember {
  isIn: boolean;
}

/**
 * Shared by the button and the tick, so the row keeps its layout whichever of them is visible.
 */
const JOIN_BUTTON_WIDTH = 112;

/** Row of a member who has signed up for the duel. */
export class SignedRow extends PersonRow<SignedMember> {
  onJoin?: (member: SignedMember, button: Button) => void;
  onInfo?: (member: SignedMember, button: IconButton) => void;
  private readonly btnAdd = make(Button, {
    name: 'button_add',
    text: 'Add',
    look: 'primary',
    size: 'small',
    style: { width: JOIN_BUTTON_WIDTH },
    // Looks up the member at the time of the tap, so a row that was given another one reports the
    // right person.
    onTap: (button: Button) => this.dataSource && this.onJoin?.(this.dataSource, button),
  });
  private readonly joined = make(Row, {
    name: 'spJoin',
    justify: 'center',
    style: { width: JOIN_BUTTON_WIDTH },
    children: <Icon icon="done" size={44} />,
  });

  constructor(node?: Node) {
    super(node);
    this.head.size = 72;
    this.style = { height: 96 };
  }

  /**
   * Uses fields that are set only after the base constructor has returned, so the base class must
   * not call this from its constructor.
   */
  protected override makeEnd(): Child {
    const btnInfo = make(IconButton, {
      name: 'button_info',
      icon: 'view',
      onTap: (button: IconButton) => this.dataSource && this.onInfo?.(this.dataSource, button),
    });
    return [btnInfo, this.btnAdd, this.joined];
  }

  protected override updateByDataSource(): void {
    super.updateByDataSource();
    // Without a member the note and the buttons stay as they were.
    if (!this.dataSource) return;
    const { power, isIn } = this.dataSource;
    this.txtNote.text = `Power ${withCommas(power)}`;
    this.btnAdd.visible = !isIn;
    this.joined.visible = isIn;
  }
}
