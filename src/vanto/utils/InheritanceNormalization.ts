import type { PreparedBean } from '../core/PreparedBean';

type Excludes = boolean | { [property: string]: Excludes };

interface InheritanceRequest {
  writer: vanto.utils.FunctionWriter;
  /** What the value is described by: the prepared bean, or its full name. */
  beanDef?: PreparedBean;
  beanName?: string;
  /** Expression of the value to complete. */
  varToNormalize: string;
  /** Expressions of the values to inherit from, the first one first. */
  parentVars: readonly string[];
  /** Name of a local that holds an empty record. */
  emptyObjectVar?: string;
  /** Properties to leave alone: true for all, or a record for those below. */
  excludes?: Excludes;
}

export default Vanto.classDefinition({
  $classpath: 'vanto.utils.InheritanceNormalization',
  $singleton: true,
  $dependencies: ['vanto.core.JsonValidator', 'vanto.utils.FunctionWriter'],
  $prototype: {
    /** Writes the code that fills each missing leaf of a value from its parents, or else from the bean's default. */
    writeInheritanceNormalization(request: InheritanceRequest): void {
      const { writer, varToNormalize: target, parentVars, excludes } = request;
      if (excludes === true) return;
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
        const access = writer.getDotProperty(name);
        this.writeInheritanceNormalization({
          writer,
          beanDef: property,
          varToNormalize: shortcut + access,
          parentVars: parents.map((parent) => parent + access),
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
