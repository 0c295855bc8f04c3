{Template {
  $classpath: "modules.kormex.templates.pages.ApprovalSummary",
  $extends: "modules.kormex.templates.pages.ApproverPnrsList",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.ApprovalSummaryStyle", "modules.kormex.templates.css.IScrollStyle"],
  $templates: ["modules.core.ui.card.ApprovalSummaryCard"]
}}

{var label = moduleRes.res.approvalSummary.label/}
{var pnr = moduleCtrl.getCurrentPnr()/}

{macro main(pageId)}
  <div id="${pageId|escapeforhtml}-body">
    <div id="loginWrapper" class="scrollStyleApp">
      <div id="wrapper">{call approvalSummary()/}</div>
    </div>
  </div>
{/macro}

{macro approvalSummary()}
  <div class="summary">
    <div class="title">${label.PageTitle|escapeforhtml} : ${formatApprovalProgress()|escapeforhtml}</div>
    {foreach line inArray getApprovalStatusLines()}<div class="state">${line|escapeforhtml}</div>{/foreach}
  </div>
  {foreach decision inArray createDecisionCards()}
    {@html:Template { classpath: "modules.core.ui.card.ApprovalSummaryCard", data: decision }/}
  {/foreach}
{/macro}

{/Template}
