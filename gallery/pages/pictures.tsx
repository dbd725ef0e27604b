/*
 * Shows pictures in motion and on their way: animated skeletons, remote images with a placeholder,
 * and a skill with a running cooldown. The cooldown advances by the seconds passed to `update` and
 * starts over by itself. One image has a failure handler, which rewrites the label beside the
 * heading, so a failed load can be seen on the page.
 */
import { Component } from '../../src/engine/component';
import { make } from '../../src/engine/make';
import { Image } from '../../src/engine/pictures/image';
import { Skeleton } from '../../src/engine/skeleton/skeleton';
import { Column, Row } from '../../src/ui/kit/box';
import { Label } from '../../src/ui/kit/label';
import { Heading, Panel } from '../../src/ui/kit/panel';
import { textColor } from '../../src/ui/kit/theme';
import type { Page } from '../page';

const imageFolder = '/cdn/remote_res/images/';
const modelFolder = '/cdn/remote_res/spine/';
/**
 * Pairs of model path and animation. `as const` keeps them as tuples, so that both parts can be
 * unpacked as strings.
 */
const figures = [
  ['player/dwarf_mage', 'attack'],
  ['player/human_paladin', 'walk'],
  ['monster/wolf', 'walk'],
  ['monster/ogre2', 'attack'],
] as const;
const COOLDOWN_SECONDS = 5;

const Caption = ({ text }: { text: string }) => (
  <Label look="caption" color={textColor.vellum.muted} text={text} align="center" />
);

/**
 * The caption drops everything up to the last slash, so `monster/wolf` reads "wolf". The column
 * aligns its content to the bottom, which keeps the captions in line.
 */
const Figure = ({ path, animation }: { path: string; animation: string }) => (
  <Column align="center" justify="flex-end" gap={10} style={{ width: 150, height: 250 }}>
    <Skeleton name={path} src={modelFolder + path} animation={animation} style={{ width: 130, height: 140 }} />
    <Caption text={path.replace(/^.*\//, '')} />
  </Column>
);

/** A skill whose cooldown runs again and again. */
class Cooldown extends Component {
  /**
   * Positioned absolutely over the whole skill, so it takes no room in the row and the number
   * stays centred.
   */
  private readonly shade = make(Image, {
    frame: 'cooldown',
    fill: 'radial',
    style: { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 },
  });
  private readonly seconds = make(Label, { look: 'damage', color: '#FFFFFF' });
  private left = COOLDOWN_SECONDS;

  view = () => (
    <Row skin="skillFire" justify="center" style={{ width: 96, height: 96 }}>
      {this.shade}
      {this.seconds}
    </Row>
  );

  update(seconds: number): void {
    // The last step may end below zero: 0.01 left minus 0.016 gives -0.006. The full time returns
    // with the next update, which subtracts nothing.
    this.left = this.left > 0 ? this.left - seconds : COOLDOWN_SECONDS;
    // The share that is still to wait: 4 of 5 seconds left give 0.8.
    this.shade.part = this.left / COOLDOWN_SECONDS;
    // Rounded up, so that 4.2 seconds read "5" and 0 appears only when the time is over. The lower
    // bound keeps a long last step from showing a negative number.
    this.seconds.text = `${Math.ceil(Math.max(0, this.left))}`;
  }
}

/**
 * `onFail` is optional and goes straight to the image. The placeholder is set for each of them,
 * whatever becomes of the load.
 */
const Remote = ({ text, src, onFail }: { text: string; src: string; onFail?: () => void }) => (
  <Column align="center" gap={8} style={{ width: 140 }}>
    <Image
      name={text}
      src={imageFolder + src}
      placeholder="cellEmpty"
      onFail={onFail}
      style={{ width: 102, height: 102 }}
    />
    <Caption text={text} />
  </Column>
);

class Pictures extends Column {
  /**
   * Kept as a field because the failure handler changes its text after the view has been built.
   */
  private readonly fate = make(Label, { text: 'One of these never arrives', color: textColor.vellum.muted });

  view = () => {
    this.gap = 16;
    return [
      <Heading text="Figures" />,
      <Panel style={{ flexDirection: 'row', justifyContent: 'space-between', alignItems: 'flex-end' }}>
        {figures.map(([path, animation]) => (
          <Figure path={path} animation={animation} />
        ))}
      </Panel>,
      <Heading text="From afar">{this.fate}</Heading>,
      <Panel style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
        <Remote text="At once" src="itemicon/moon_sword12.png" />
        <Remote text="Late" src="itemicon/fire_staff3.png?delay=1500" />
        <Remote
          text="Never"
          src="itemicon/missing_helm.png"
          onFail={() => {
            this.fate.text = 'The helm did not arrive';
          }}
        />
        <Cooldown />
      </Panel>,
    ];
  };
}

export const page: Page = { title: 'Pictures', place: 5, make: () => <Pictures /> };
