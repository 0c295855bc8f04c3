{Template {
  $classpath: "modules.kormex.templates.cards.tripfinish.ApprovalCard",
  $extends: "modules.kormex.templates.cards.ExpendableCardLayout",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.ExpendableCardLayoutStyle", "modules.kormex.templates.css.FieldRowsStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    fieldRows: "modules.kormex.templates.lib.FieldRows",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{macro cardContent()}
  {section {
    id: "approverSection",
    type: "div",
    macro: "approvers",
    bindRefreshTo: [{ inside: data.checkOutData, to: "approver", recursive: false }]
  }/}
{/macro}

{macro approvers()}
  <form id="formApprover" onsubmit="return false">{call fieldRows.row(createApproverRow(), this)/}</form>
{/macro}

{/Template}
