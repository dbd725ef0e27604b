import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { Box, Column, Row } from '../../ui/kit/box';
import { IconPlate } from '../../ui/kit/edge-button';
import { flyTo } from '../../ui/kit/flight';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { isReady } from '../../ui/main-screen/button-entry';
import { ARRIVAL, buttonsAt } from '../../ui/main-screen/button-group';
import type { MainButton } from '../../ui/main-screen/main-buttons';
import { MainUI } from '../main-ui';
import { unlockTable } from '../unlocking/unlock-table';
import '../quests/skins';

const WIDTH = 270;
const HEIGHT = 84;
/** Seconds in which the rewards of a quest leave the place where the cards stand. */
const REWARDS = 0.9;
/** Seconds from one card to the next, and those of the flight. */
const NEXT = 0.4;
const FLIGHT = 0.5;

/** Tells which function has just been unlocked, and leads the eye to its new button. */
export class NowOpen extends MyComponent {
  /** There is something to read. */
  static isOn = false;
  private waiting = 0;

  override onLoad(): void {
    NowOpen.isOn = false;
    this.node.ignoresTouch = true;
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    this.on.addEvent(EventType.SYSTEM_OPEN, ({ id }) => this.tell(id));
  }

  /** Only what has a button: nobody is sent to look for one. */
  private tell(id: string): void {
    const [name, button] = buttonsAt('edge').find(([, row]) => row.system === id && isReady(row)) ?? [];
    const title = unlockTable.get(id)?.name;
    if (!name || !button || !title || !MainUI.instance) return;
    const wait = REWARDS + this.waiting++ * NEXT;
    NowOpen.isOn = true;
    this.scheduleOnce(() => {
      NowOpen.isOn = --this.waiting > 0;
    }, ARRIVAL);
    const card = this.addCard(button, title);
    const edge = MainUI.instance.node.find('buttons');
    const goal = edge ? this.node.toLocal({ x: edge.width - 42, y: 40 }, edge) : { x: this.node.width, y: 0 };
    flyTo(card, goal, { wait, stays: ARRIVAL - REWARDS - FLIGHT, seconds: FLIGHT });
  }

  /** It stands with its middle at its place. */
  private addCard({ icon }: MainButton, title: string) {
    const card = make(Box, {
      name: 'nowOpen',
      style: { position: 'absolute', width: 0, height: 0 },
      children: (
        <Row
          skin="trackerDone"
          gap={14}
          style={{
            position: 'absolute',
            left: -WIDTH / 2,
            top: -HEIGHT / 2,
            width: WIDTH,
            height: HEIGHT,
            paddingLeft: 12,
          }}
        >
          <IconPlate icon={icon} />
          <Column grow={1} style={{ marginRight: 14 }}>
            <Label look="small" color={textColor.ink.text} text="Now open" />
            <Label look="heading" color={textColor.ink.gold} text={title} fit />
          </Column>
        </Row>
      ),
    }).node;
    this.node.addChild(card);
    card.position.set(this.node.width / 2, this.node.height * 0.65);
    return card;
  }
}
