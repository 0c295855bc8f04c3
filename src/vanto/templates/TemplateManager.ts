import type { DefinitionRecord } from '#types/definitions';

/** Unloads template classes, so that they are loaded again when they are next used. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.TemplateManager',
  $singleton: true,
  $events: {
    unloadTemplate: {
      description: 'A template class has been unloaded.',
      properties: { classpath: 'Its class path.' },
    },
  },
  $prototype: {
    /**
     * Unloads a template class with its script and resources. If `stopClasspath` is given, also unloads the parent
     * classes, up to and including `stopClasspath`.
     */
    unloadTemplate(classpath: string, bypassCache?: boolean, stopClasspath?: string): void {
      const { Cache, ClassMgr } = vanto.core;
      const script = `${classpath}Script`;
      if (Vanto.getClassRef(script) || Cache.getItem('classes', script)) ClassMgr.unloadClass(script, bypassCache);
      const definition = Vanto.$classDefinitions[classpath] as DefinitionRecord | undefined;
      if (definition) {
        const { $css, $resources, $extends } = definition;
        if ($css && !Vanto.getClassRef(classpath)) {
          Vanto.getClassRef('vanto.templates.CSSMgr')?.unregisterDependencies(classpath, $css, true, bypassCache);
        }
        for (const resource of Object.values($resources ?? {})) {
          if (typeof resource === 'string') ClassMgr.unloadClass(resource, bypassCache);
        }
        if ($extends && $extends !== 'vanto.templates.Template' && stopClasspath && stopClasspath !== classpath) {
          this.unloadTemplate($extends, bypassCache, stopClasspath);
        }
      }
      ClassMgr.unloadClass(classpath, bypassCache);
      this.$raiseEvent({ name: 'unloadTemplate', classpath });
    },
  },
});
