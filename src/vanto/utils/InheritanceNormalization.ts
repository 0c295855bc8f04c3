import type { PreparedBean } from '../core/PreparedBean';

type Excludes = boolean | { [property: string]: Excludes };

interface InheritanceRequest {
  writer: vanto.utils.FunctionWriter;
  /** The bean (schema) of the value. If it is missing, `beanName` contains the bean's full name. */
  beanDef?: PreparedBean;
  beanName?: string;
  /** A JavaScript expression for the value whose missing properties are filled in. */
  varToNormalize: string;
  /** JavaScript expressions for the values to inherit from, in order of precedence. */
  parentVars: readonly string[];
  /** The name of a variable in the generated code that holds an empty object. */
  emptyObjectVar?: string;
  /**
   * What to leave unchanged: true for the whole value, or an object that excludes single properties, for example
   * `{ size: { width: true } }`.
   */
  excludes?: Excludes;
}

export default Vanto.classDefinition({
  $classpath: 'vanto.utils.InheritanceNormalization',
  $singleton: true,
  $dependencies: ['vanto.core.JsonValidator', 'vanto.utils.FunctionWriter'],
  $prototype: {
    /**
     * Writes code that fills in the missing properties of a value, at any depth. It takes them from the values in
     * `parentVars` or else from the defaults of the bean (schema).
     */
    writeInheritanceNormalization(request: InheritanceRequest): void {
      const { writer, varToNormalize: target, excludes } = request;
      if (excludes === true) return;
      // The parentheses are needed because `a||b??c` is a syntax error.
      const parentVars = request.parentVars.map((parent) => `(${parent})`);
      const validator = vanto.core.JsonValidator;
      const bean = request.beanDef ?? (validator.getBean(request.beanName as string) as PreparedBean);
      if (bean[validator._MD_BASETYPE]?.typeName !== 'Object') {
        const candidates = bean.$strDefault === undefined ? parentVars : [...parentVars, bean.$strDefault];
        if (candidates.length > 0) writer.write('if(', target, '==null){', target, '=', candidates.join('??'), ';}\n');
        return;
      }
      writer.write('if(', target, '==null){', target, '={};}\n');
      const shortcut = writer.createShortcut(target);
      const emptyObjectVar = request.emptyObjectVar ?? writer.createTempVariable('{}');
      const parents = parentVars.map((parent) => writer.createTempVariable(`${parent}||${emptyObjectVar}`));
      for (const [name, property] of Object.entries(bean.$properties ?? {})) {
        const propertyAccess = writer.getDotProperty(name);
        this.writeInheritanceNormalization({
          writer,
          beanDef: property,
          varToNormalize: shortcut + propertyAccess,
          parentVars: parents.map((parent) => parent + propertyAccess),
          emptyObjectVar,
          excludes: excludes ? excludes[name] : undefined,
        });
      }
      for (const parent of parents) writer.releaseTempVariable(parent);
      if (!request.emptyObjectVar) writer.releaseTempVariable(emptyObjectVar);
      writer.releaseShortcut(shortcut);
    },
  },
});
