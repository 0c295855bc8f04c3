{Template {
  $classpath: "modules.kormex.templates.cards.cards.ActivationCard",
  $extends: "modules.core.ui.card.BaseRetrieveCard",
  $css: ["modules.core.ui.card.BaseRetrieveCardStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.FrameIcons"
  }
}}

{var labelAssignment = moduleRes.res.activation.label/}
{var labelLogin = moduleRes.res.login.label/}

/* The login page's script opens and closes the explanation in `assignmentInfo`. */
{macro headerContent()}
  <div class="headerContent clearfix">
    <div class="fLeft title" role="heading" aria-level="2">${labelAssignment.AssignmentTag|escapeforhtml}</div>
    <div class="fRight slideToggler highlight iconXSmall" aria-label="${moduleRes.res.access.label.MoreInformation|escapeforhtml}"
      data-tap aria-controls="assignmentInfo" aria-expanded="false">{call svgResources.ico_inf("small")/}</div>
  </div>
  <div id="assignmentInfo" class="slideContent collapsContent" style="display: none">
    <span class="instruction iconSmall">{call svgResources.ico_mobile("small")/}</span>
    ${labelLogin.AssignmentInfo|escapeforhtml}
  </div>
{/macro}

{macro cardContent()}
  <form id="assignment-formContainer" onsubmit="return false">
    <div class="OnerowInput cardcols">
      <div>{call svgResources.ico_tag("normal")/}</div>
      <div>
        <input id="${data.pageID|escapeforhtml}-activationCode" name="activationCode" type="text" value=""
          placeholder="${labelAssignment.AssignmentTag|escapeforhtml}" aria-label="${labelAssignment.AssignmentTag|escapeforhtml}"
          validators="req" errornumbers="350004"
          autocomplete="off" autocapitalize="characters" spellcheck="false">
      </div>
    </div>
  </form>
{/macro}

{/Template}
