/* Shows the times and places of a single flight, or of the whole outbound or return, in one line. */
{Template {
  $classpath: "modules.kormex.templates.pages.packageshopper.FlightContent",
  $hasScript: true,
  $templates: ["modules.core.ui.common.LocationTimeStopOver"],
  $macrolibs: { packageParts: "modules.kormex.templates.lib.PackageParts" }
}}

{macro main()}
  {@html:Template { classpath: "modules.core.ui.common.LocationTimeStopOver", data: createSegmentLine() }/}
{/macro}

{/Template}
