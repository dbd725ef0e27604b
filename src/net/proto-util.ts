import { create, fromBinary, type MessageInitShape, toBinary } from '@bufbuild/protobuf';
import { MessageProto } from './message-proto';

const NO_BYTES = new Uint8Array();

/** Writes the bodies of requests, and reads those of the server's messages. */
export class ProtoUtil {
  /** Writes the body of a request. If `body` is missing, all its fields are empty. */
  static encode(number: number, body?: object | null): Uint8Array {
    const type = MessageProto.reqProtoMap.get(number);
    return type ? toBinary(type, create(type, body as MessageInitShape<typeof type>)) : NO_BYTES;
  }

  /** Reads the body of a message. Returns undefined if the message has none, as most refusals do. */
  static decode(number: number, code: number, bytes: Uint8Array): object | undefined {
    const type = MessageProto.respProtoMap.get(number);
    return type && (code === 0 || bytes.length) ? fromBinary(type, bytes) : undefined;
  }
}
