{Template {
  $classpath: "modules.kormex.templates.pages.OutboundCalendar",
  $templates: ["modules.kormex.templates.pages.Calendar"]
}}

{macro main(pageId)}
  {@html:Template { classpath: "modules.kormex.templates.pages.Calendar", data: { pageID: pageId, boundNumber: 0 } }/}
{/macro}

{/Template}
