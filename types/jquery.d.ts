/**
 * Types the `jQuery` export of jQuery's core source module as `JQueryStatic`.
 */
declare module 'jquery/src/core.js' {
  export const jQuery: JQueryStatic;
}
