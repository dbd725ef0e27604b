import type { MessageShape } from '@bufbuild/protobuf';
import type * as schemas from '../../proto/generated/index';

type Schemas = typeof schemas;

/** Names of the message bodies in `proto/`. */
export type BodyName = keyof { [K in keyof Schemas as K extends `${infer Name}Schema` ? Name : never]: unknown };

/**
 * Body of a message as it is read. Lists, numbers and texts always exist, nested records only if they were sent.
 * Numbers are ordinary ones, even where the schema has 64-bit integers.
 */
export type Body<Name extends BodyName> = PlainBody<MessageShape<Schemas[`${Name}Schema`]>>;

/** A type of the schema with numbers in place of `bigint`, and without the `$` fields of the protobuf package. */
type PlainBody<T> = T extends bigint
  ? number
  : T extends Uint8Array
    ? Uint8Array
    : T extends readonly (infer Entry)[]
      ? PlainBody<Entry>[]
      : T extends object
        ? { [Field in keyof T as Field extends `$${string}` ? never : Field]: PlainBody<T[Field]> }
        : T;

/** Body of a message as it is written. Fields that are left out arrive as 0, "" or an empty list. */
export type PartialBody<T> = T extends Uint8Array
  ? Uint8Array
  : T extends readonly (infer Entry)[]
    ? readonly PartialBody<Entry>[]
    : T extends object
      ? keyof T extends never
        ? EmptyBody
        : { readonly [Field in keyof T]?: PartialBody<T[Field]> }
      : T;

/** A body without fields. Passing any is a type error, because fields that the schema lacks would be lost. */
export type EmptyBody = { readonly [field: string]: never };
