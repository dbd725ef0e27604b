import { EventType } from '../../core/events/event-type';
import { services } from '../../core/services';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { SysOpenManager } from '../../hud/unlocking/sys-open-manager';
import { MsgId } from '../../net/message-proto';
import { Column } from '../../ui/kit/box';
import { EdgeButton } from '../../ui/kit/edge-button';
import { Seal } from '../../ui/kit/seal';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { Realm } from './realm';

/** Id of the great realm in the table of the game's features that players unlock. */
export const REALM_FEATURE = 'so_damijing';

/**
 * Button in the hall that opens the great realm, which has no tab there. Locked at first. Has a red dot while a chest
 * can be claimed.
 */
export class RealmDoor extends Column {
  onEnter?: () => void;
  private readonly gift = make(Seal, {});
  private readonly btnDaMiJingHint = (
    <EdgeButton
      name="btnDaMiJingHint"
      icon="lock"
      text="M+"
      onTap={() => SysOpenManager.showSySnoOpenTip(REALM_FEATURE)}
    />
  );
  private readonly btnRealm = (
    <EdgeButton name="btnRealm" icon="realm" text="M+" onTap={() => this.onEnter?.()}>
      {this.gift}
    </EdgeButton>
  );

  constructor(node?: Node) {
    super(node);
    this.append([this.btnDaMiJingHint, this.btnRealm]);
  }

  onLoad(): void {
    drawnBy(this, () => this.draw(), { on: [MsgId.S2C_801, EventType.SYSTEM_OPEN, EventType.SYSTEM_CLOSE] });
    this.draw();
  }

  private draw(): void {
    const isOpen = services.isOpenById(REALM_FEATURE);
    this.btnDaMiJingHint.visible = !isOpen;
    this.btnRealm.visible = isOpen;
    this.gift.visible = Realm.getInstance().hasClaimableChest;
  }
}
