import { monsterPortraitUrl } from '../../core/content/monster-head';
import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { Style } from '../../engine/flex';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Portrait } from '../../ui/kit/portrait';
import './skins';

/** Pixels from the middle of the view up to the middle of the ribbon. */
const RIBBON_OFFSET = 200;
const RIBBON_HEIGHT = 84;

const portraitTable = table<{ id: string; monsteHead: string }>(DataFileName.MonsterData);

/** Ribbon that tells players how to react to the next attack of a monster. */
export class SkillTips extends MyComponent {
  /** Replaces the default position above the middle of the view. */
  static customPosition?: Style;
  private static instance?: SkillTips;
  readonly avator = make(Portrait, { size: 72, color: 'Violet', ring: 'hardestRing' });
  readonly labTip = make(Label, { name: 'labTip', look: 'toastBold', color: '#FFFEF6', stroke: '#5E1420' });
  private readonly ribbon = make(Row, {
    skin: 'alarm',
    gap: 12,
    style: { height: RIBBON_HEIGHT, paddingLeft: 30, paddingRight: 62, paddingBottom: 12 },
    children: [this.avator, this.labTip],
  });

  static get isShown(): boolean {
    return !!SkillTips.instance?.isValid;
  }

  /** Shows the ribbon over the world for a number of seconds. */
  static play(seconds: number, templateId: string, text: string): void {
    if (!SkillTips.instance?.isValid) {
      SkillTips.instance = new SkillTips();
      LayerManager.instance?.BottomLayer.node.addChild(SkillTips.instance.node);
    }
    SkillTips.instance.show(seconds, templateId, text);
  }

  override view = () => {
    this.node.ignoresTouch = true;
    this.style = { position: 'absolute', left: 0, right: 0, top: '50%', marginTop: -RIBBON_OFFSET - RIBBON_HEIGHT / 2 };
    this.style = { flexDirection: 'row', justifyContent: 'center' };
    if (SkillTips.customPosition) this.style = { ...SkillTips.customPosition, marginTop: 0 };
    return this.ribbon;
  };

  override onLoad(): void {
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.destroy());
  }

  /** Unrolls the ribbon, and removes it after the given time. */
  show(seconds: number, templateId: string, text: string): void {
    const { node } = this.ribbon;
    this.labTip.text = text;
    this.avator.src = monsterPortraitUrl(portraitTable.get(templateId)?.monsteHead);
    stopMotions(node);
    node.scale.set(0.4, 1);
    node.alpha = 1;
    animate(node)
      .to(0.22, { scale: { x: 1 } }, 'backOut')
      .delay(seconds)
      .to(0.16, { alpha: 0 }, 'cubicIn')
      .call(() => this.destroy())
      .start();
  }
}
