{Template {
  $classpath: "modules.kormex.templates.pages.DangerousGoods",
  $hasScript: true,
  $css: [
    "modules.kormex.pageEngine.templates.MainLayoutStyle",
    "modules.kormex.css.base.BaseApplicationPagesStyle"
  ],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    dangerousGoods: "modules.kormex.templates.lib.DangerousGoods"
  }
}}

{var labels = moduleRes.res.dangerousGoods.label/}

{macro main()}
  <div id="dangerousLayer" style="display: none">
    <div id="mask" class="popupMask"></div>
    <div class="modal modalDangerous" aria-label="${labels.dangerousGoods|escapeforhtml}">
      {call dangerousGoods.text(labels)/}
      <div class="footerPop">
        <div class="footerButton" data-dismiss {call common.chooseTouchAction("closeDangerousGoodsPopUp", this)/}>${labels.close|escapeforhtml}</div>
      </div>
    </div>
  </div>
{/macro}

{/Template}
