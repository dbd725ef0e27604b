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

const RENDER_PIPE_NAME = 'figure';
/** Value in the vertices of parts that glow. It stands where PixiJS has 1 for rounding to whole pixels. */
const GLOW_VERTEX_VALUE = 2;

/**
 * Shader code for parts that glow. With an alpha of 0 their colour is added to what lies behind, and covers nothing.
 */
const glowShaderBit = {
  name: 'glow-bit',
  vertex: { end: `if (aTextureIdAndRound.x == ${GLOW_VERTEX_VALUE}.) vColor.a = 0.;` },
};

let shader: Shader | undefined;

function makeShader(maxTextures: number): Shader {
  const bits = [colorBitGl, generateTextureBatchBitGl(maxTextures), roundPixelsBitGl, glowShaderBit];
  return new Shader({
    glProgram: compileHighShaderGlProgram({ name: RENDER_PIPE_NAME, bits }),
    resources: { batchSamplers: getBatchSamplersUniformGroup(maxTextures) },
  });
}

class FigureBatcher extends DefaultBatcher {
  override name = RENDER_PIPE_NAME as never;

  constructor(options: ConstructorParameters<typeof DefaultBatcher>[0]) {
    super(options);
    shader ??= makeShader(options.maxTextures!);
    this.shader = shader;
  }
}

type FigurePart = Parameters<Batcher['add']>[0] & { roundPixels: number };

/** Draws figures together with all parts that glow. A change of the blend mode would start a new batch each time. */
export class FigurePipe extends SpinePipe {
  constructor(renderer: Renderer) {
    const { renderPipes } = renderer;
    const addToBatch: BatcherPipe['addToBatch'] = (part, instructions) => {
      if (part.batcherName === 'default') {
        part.batcherName = RENDER_PIPE_NAME;
        if (part.blendMode === 'add')
          Object.assign(part as FigurePart, { blendMode: 'normal', roundPixels: GLOW_VERTEX_VALUE });
      }
      renderPipes.batch.addToBatch(part, instructions);
    };
    const pipes = Object.create(renderPipes, { batch: { value: { addToBatch } } });
    super(Object.create(renderer, { renderPipes: { value: pipes } }));
  }
}

extensions.add(
  { type: ExtensionType.Batcher, name: RENDER_PIPE_NAME, ref: FigureBatcher },
  { type: ExtensionType.WebGLPipes, name: RENDER_PIPE_NAME, ref: FigurePipe },
);
