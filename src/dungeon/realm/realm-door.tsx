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

/** What the function is called that unlocks it. */
export const REALM = 'so_damijing';

/** In the hall no tab leads to the great realm, but this does: locked at first, then with a dot while a chest waits there. */
export class RealmDoor extends Column {
  onEnter?: () => void;
  private readonly gift = make(Seal, {});
  private readonly btnDaMiJingHint = (
    <EdgeButton name="btnDaMiJingHint" icon="lock" text="M+" onTap={() => SysOpenManager.showSySnoOpenTip(REALM)} />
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
    const isOpen = services.isOpenById(REALM);
    this.btnDaMiJingHint.visible = !isOpen;
    this.btnRealm.visible = isOpen;
    this.gift.visible = Realm.getInstance().hasGift;
  }
}
