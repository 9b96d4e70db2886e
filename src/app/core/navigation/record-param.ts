import { ParamDeclaration, ParamType, equals } from '@uirouter/angular';

/** A state's parameter with a record that one page gives to the next. A link can bring only texts. They are ignored. */
export const recordParam: ParamDeclaration = {
  value: null,
  type: new ParamType({ is: (value) => typeof value === 'object', decode: () => null, encode: String, equals }),
};
