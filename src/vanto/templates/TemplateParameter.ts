/** The record in the root statement of a template, as in `{Template { $classpath: "..." }}`. */
export interface TemplateParameter {
  $classpath: string;
  $extends?: string;
  $hasScript: boolean;
  $dependencies: string[];
  $texts?: Record<string, string>;
  $wlibs?: Record<string, string>;
  $macrolibs?: Record<string, string>;
  $csslibs?: Record<string, string>;
  $templates?: string[];
  $res?: Record<string, unknown>;
  $css?: string[];
  $width?: object | null;
  $height?: object | null;
  $prefix?: boolean;
}
