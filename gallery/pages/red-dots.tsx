/*
 * Builds the gallery page for red dots, with switches that play the part of the game's news. The
 * two dots of the bag are set directly by an event, while those of the sample event are worked out
 * by a check that reads `eventState`. That state belongs to the module, so the switches still show
 * it when the page is built again. While the page is open, it also answers which functions are
 * unlocked.
 */
import { EventCenter } from '../../src/core/events/event-center';
import { EventType } from '../../src/core/events/event-type';
import { services } from '../../src/core/services';
import { MyComponent } from '../../src/core/start/my-component';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import { MenuBtn } from '../../src/ui/dialogs/menu-btn';
import { Row } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { SwitchLine } from '../../src/ui/kit/form';
import { Icon } from '../../src/ui/kit/icon';
import type { IconName } from '../../src/ui/kit/icon-names';
import { Label } from '../../src/ui/kit/label';
import { Heading, Panel } from '../../src/ui/kit/panel';
import { MsgManager } from '../../src/ui/messages/msg-manager';
import { redDots } from '../../src/ui/red-dots/red-dots';
import { RedPointComp } from '../../src/ui/red-dots/red-point-comp';
import { type RedPoint, RedPointId } from '../../src/ui/red-dots/red-point-id';
import { RedPointManager } from '../../src/ui/red-dots/red-point-manager';
import '../bag';
import { OwnDialog } from '../own-dialog';
import type { Page } from '../page';

/** State of an event with two things to claim, which not every player has unlocked. */
const eventState = { gift: false, visit: false, isLocked: true };
/**
 * Links the gate of the check, the open and close events, and the replaced `isOpenById`, which
 * must all use the same id.
 */
const EVENT_FEATURE = 'so_gallery';

redDots.add('checkGalleryFeast', {
  ids: [RedPointId.spring_gift, RedPointId.spring_signed],
  group: RedPointId.springActiveAllRed,
  gate: EVENT_FEATURE,
  // The results belong to `ids` by position: the gift comes first, then the visit.
  check: () => [eventState.gift, eventState.visit],
});

/**
 * Returns a handler for one dot. It bypasses `eventState` and the check, so the switch alone
 * decides about the dot.
 */
const dotSwitch = (id: RedPoint) => (isShow: boolean) =>
  EventCenter.instance.emit(EventType.RED_POINT_CHANGE, { id, isShow });

function changeEvent(state: Partial<typeof eventState>): void {
  // The state has to change first, because the check and `isOpenById` read it when they are called
  // next.
  Object.assign(eventState, state);
  // Compares with `undefined` because `false` is a real value here: `{ gift: true }` runs the
  // check, while `{ isLocked: false }` sends `SYSTEM_OPEN`.
  if (state.isLocked === undefined) RedPointManager.run('checkGalleryFeast');
  else
    EventCenter.instance.emit(state.isLocked ? EventType.SYSTEM_CLOSE : EventType.SYSTEM_OPEN, { id: EVENT_FEATURE });
}

const FeatureButton = ({ id, icon, text }: { id: string; icon: IconName; text: string }) => (
  <MenuBtn bindSystem={id} align="center" style={{ width: 62, flexDirection: 'column' }}>
    <Row skin="activity" justify="center" style={{ width: 62, height: 62 }}>
      <Icon icon={icon} size={46} />
    </Row>
    <Label look="bar" color="#FFFFFF" text={text} style={{ marginTop: -14 }} />
  </MenuBtn>
);

class RedDots extends MyComponent {
  /**
   * The button of the bag lists its two dots itself. The one of the feast names only the group,
   * which stands for both the gift and the visit.
   */
  view = () => {
    this.style = { flexDirection: 'column', gap: 16 };
    return [
      <Heading text="The dots of a dialog" />,
      <Panel>
        <SwitchLine text="New things" onChange={dotSwitch(RedPointId.bagNewItem)} />
        <SwitchLine text="A friend request" onChange={dotSwitch(RedPointId.friendApply)} />
      </Panel>,
      <Button name="Bag" text="Bag" onTap={() => LayerManager.instance!.showDlg(OwnDialog.bag)}>
        <RedPointComp redPointIdList={[RedPointId.bagNewItem, RedPointId.friendApply]} />
      </Button>,
      <Heading text="The dot of an event" />,
      <Panel>
        <SwitchLine text="A gift" on={eventState.gift} onChange={(gift) => changeEvent({ gift })} />
        <SwitchLine text="A visit" on={eventState.visit} onChange={(visit) => changeEvent({ visit })} />
        <SwitchLine
          text="Unlocked"
          on={!eventState.isLocked}
          onChange={(isOpen) => changeEvent({ isLocked: !isOpen })}
        />
      </Panel>,
      <Button name="Spring feast" text="Spring feast">
        <RedPointComp redPointIdList={[RedPointId.springActiveAllRed]} />
      </Button>,
      <Heading text="Ways into functions" />,
      <Row gap={40} style={{ paddingHorizontal: 20 }}>
        <FeatureButton id="so_juese" icon="role" text="Role" />
        <FeatureButton id="so_arena" icon="arena" text="Arena" />
      </Row>,
    ];
  };

  override onLoad(): void {
    this.on.addEvent(EventType.SWITCH_MAIN_VIEW, ({ index }) =>
      MsgManager.showText(`The main screen would turn to its tab ${index}.`),
    );
    // Keeps the original function, which still answers for ids other than the event's and
    // `so_arena`; the latter is always closed here. It is called without its object, so it must
    // not rely on `this`.
    const { isOpenById } = services;
    Object.assign(services, {
      isOpenById: (id: string) => (id === EVENT_FEATURE ? !eventState.isLocked : id !== 'so_arena' && isOpenById(id)),
    });
    // `services` is shared by the whole program, so without this step the other pages would go on
    // getting the answers of this one.
    this.node.once('destroyed', () => Object.assign(services, { isOpenById }));
  }
}

export const page: Page = { title: 'Red dots', place: 31, make: () => <RedDots /> };
