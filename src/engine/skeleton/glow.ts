import { SpinePipe } from '@esotericsoftware/spine-pixi-v8';
import {
  type Batcher,
  type BatcherPipe,
  colorBitGl,
  compileHighShaderGlProgram,
  DefaultBatcher,
  ExtensionType,
  extensions,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  type Renderer,
  roundPixelsBitGl,
  Shader,
} from 'pixi.js';

const NAME = 'figure';
/** Stands in each vertex where 1 would mean whole pixels. */
const GLOWS = 2;

/** Colour that covers nothing of what lies behind is added to it. */
const glowBit = { name: 'glow-bit', vertex: { end: `if (aTextureIdAndRound.x == ${GLOWS}.) vColor.a = 0.;` } };

let shader: Shader | undefined;

function makeShader(maxTextures: number): Shader {
  const bits = [colorBitGl, generateTextureBatchBitGl(maxTextures), roundPixelsBitGl, glowBit];
  return new Shader({
    glProgram: compileHighShaderGlProgram({ name: NAME, bits }),
    resources: { batchSamplers: getBatchSamplersUniformGroup(maxTextures) },
  });
}

class FigureBatcher extends DefaultBatcher {
  override name = NAME as never;

  constructor(options: ConstructorParameters<typeof DefaultBatcher>[0]) {
    super(options);
    shader ??= makeShader(options.maxTextures!);
    this.shader = shader;
  }
}

type Part = Parameters<Batcher['add']>[0] & { roundPixels: number };

/** Draws figures with all that glows on them at once: a change of the blend mode would begin anew each time. */
export class FigurePipe extends SpinePipe {
  constructor(renderer: Renderer) {
    const { renderPipes } = renderer;
    const addToBatch: BatcherPipe['addToBatch'] = (part, instructions) => {
      if (part.batcherName === 'default') {
        part.batcherName = NAME;
        if (part.blendMode === 'add') Object.assign(part as Part, { blendMode: 'normal', roundPixels: GLOWS });
      }
      renderPipes.batch.addToBatch(part, instructions);
    };
    const pipes = Object.create(renderPipes, { batch: { value: { addToBatch } } });
    super(Object.create(renderer, { renderPipes: { value: pipes } }));
  }
}

extensions.add(
  { type: ExtensionType.Batcher, name: NAME, ref: FigureBatcher },
  { type: ExtensionType.WebGLPipes, name: NAME, ref: FigurePipe },
);
