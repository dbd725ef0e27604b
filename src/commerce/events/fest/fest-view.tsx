/*
 * Stacks the rules of an event as scenes that share the height of the page, each with its sentence
 * near the lower edge. All content comes from the event's constants and picture tables, so no
 * server state is requested or kept here. If the tab names a command, a button in the foot closes
 * the event's dialog and runs that command.
 */
import { CmdUtils } from '../../../core/cmd-utils';
import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Box, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Foot } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { Poster } from '../../../ui/kit/poster';
import { textColor } from '../../../ui/kit/theme';
import { TimePill } from '../../../ui/offers/time-pill';
import { AnimatedScene } from '../../widgets/animated-scene';
import { FeastView } from '../feast-view';
import type { SpecialRule } from './tab';

/** Page with the special rules that apply during an event. Each one is shown as a scene with a sentence. */
export class FestView extends FeastView<'fest'> {
  /**
   * `i || ''` drops the zero, so the picture keys run `kuanghuan`, `kuanghuan1`, `kuanghuan2`.
   * They depend on the order of `customs`, so moving a rule also changes its picture. Only the
   * first scene carries the timer.
   */
  view = () => [
    this.tab.customs.map((custom, i) => (
      <Box grow={1} style={{ flexDirection: 'column' }}>
        {this.makeRuleScene(custom, `kuanghuan${i || ''}`)}
        {!i && <TimePill timer={this.timer} at={{ right: 12, top: 12 }} />}
      </Box>
    )),
    this.tab.way && (
      <Foot>
        <Button name="btn" text="Go" look="primary" grow={1} onTap={() => this.openDestination()} />
      </Foot>
    ),
  ];

  /**
   * Empty because nothing on this page changes with the state of the event.
   */
  protected draw(): void {}

  /** Makes the scene of a rule. A picture from the event's tables covers the scene and its text. */
  private makeRuleScene({ text, banners, ...play }: SpecialRule, banner: string): Child {
    // `play` is what remains of the rule without its text and table, so it holds just the scene
    // options.
    const scene = make(AnimatedScene, { grow: 1, play });
    const words = (
      <Row
        skin="tooltip"
        justify="center"
        style={{
          position: 'absolute',
          left: 20,
          right: 20,
          bottom: 14,
          minHeight: 56,
          paddingHorizontal: 16,
          paddingVertical: 8,
        }}
      >
        <Label look="heavy" color={textColor.ink.text} text={text} align="center" wrap maxLines={2} />
      </Row>
    );
    return [scene, words, <Poster over={[scene, words]} src={this.bannerUrl(banner, banners)} />];
  }

  /**
   * `way` is the key of a constant, not the command itself. The constant's value is split at
   * commas, so `a,b` would become two arguments. The `!` holds because the button that calls this
   * exists only if `way` is set.
   */
  private openDestination(): void {
    LayerManager.instance?.closeDlg(this.feast.hub);
    CmdUtils.doCmdOption(this.manager.constant(this.tab.way!).split(','));
  }
}
